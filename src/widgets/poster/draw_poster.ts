import { drawQrCode } from "#/utils/qr_code";

/** What a poster says, from top to bottom. */
export interface PosterContent {
  /** At most two lines are drawn. */
  heading: string;
  /** A line below the heading. */
  line?: string;
  /** Replaces `line` with a text that the user can edit, on a coloured band. "" shows the hint. */
  slogan?: string;
  /** The text to encode as a QR code, or the URL of a ready-made QR image. If it is empty, the square stays blank. */
  code: { text: string } | { picture: string };
  /** Small print right below the code. */
  note?: string;
  /** The call to action, in bold below the code. */
  call: string;
  footer: string;
  /** A shop icon before the footer, or the accepted wallets below it. */
  marks?: "shop" | "wallets";
}

export const WIDTH = 300;
export const HEIGHT = 450;
/** The slogan's band. */
export const BAND = { x: 30, y: 82, width: 240, height: 30 };
export const SLOGAN_HINT = "填写优惠等内容更吸引顾客";

/** Canvas pixels per layout unit, so that the poster is sharp in print. */
const SCALE = 3;
const CODE = { x: 50, y: 128, side: 200 };
const WALLETS = [
  ["微信", "#07a355"],
  ["支付宝", "#1677ff"],
  ["花呗", "#2b9ae8"],
  ["云闪付", "#e2322f"],
] as const;
/** An SVG path in a 24 × 24 box. */
const SHOP_ICON = "M3 9l2-6h14l2 6zM5 9v12h14V9M10 21v-6h4v6";

/** Draws the poster, for display or for saving. Without `withSlogan` the band stays empty, so that an input can lie over it. */
export function drawPoster(
  canvas: HTMLCanvasElement,
  content: PosterContent,
  { picture, withSlogan }: { picture: HTMLImageElement | null; withSlogan: boolean },
) {
  canvas.width = WIDTH * SCALE;
  canvas.height = HEIGHT * SCALE;
  const pen = new Pen(canvas);
  pen.box(0, 0, WIDTH, HEIGHT, themed("--card"));
  pen.box(0, 0, WIDTH, HEIGHT / 2, themed("--accent-fill"));
  drawHead(pen, content, withSlogan);

  const { code } = content;
  const image = "text" in code ? code.text && drawQrCode(code.text) : picture;
  pen.box(CODE.x, CODE.y, CODE.side, CODE.side, "#fff", 10);
  if (image) pen.paper.drawImage(image, CODE.x + 6, CODE.y + 6, CODE.side - 12, CODE.side - 12);
  pen.text(content.note ?? "", 338, { size: 12, color: themed("--text-secondary") });
  pen.text(content.call, 360, { size: 17, color: themed("--text"), bold: true });
  drawFoot(pen, content);
  return canvas;
}

function drawHead(pen: Pen, { heading, line, slogan }: PosterContent, withSlogan: boolean) {
  const color = themed("--on-color");
  const style = { size: 22, color, bold: true };
  const [first, second] = pen.split(heading, style);
  pen.text(first, second ? 32 : 50, style);
  pen.text(second, 60, style);
  const middle = BAND.y + BAND.height / 2;
  if (slogan === undefined) return pen.text(line ?? "", middle - 6, { size: 18, color });
  pen.box(BAND.x, BAND.y, BAND.width, BAND.height, "rgba(255, 244, 170, 0.28)", 6);
  if (withSlogan) pen.text(slogan || SLOGAN_HINT, middle, { size: 14, color });
}

function drawFoot(pen: Pen, { footer, marks }: PosterContent) {
  const style = { size: 12, color: themed("--text-quiet") };
  pen.box(30, 384, WIDTH - 60, 0.5, themed("--border"));
  if (marks === "wallets") {
    pen.text(footer, 401, style);
    WALLETS.forEach(([name, color], i) => {
      const x = WIDTH / 2 + (i - 1.5) * 56;
      pen.box(x - 25, 416, 50, 20, color, 10);
      pen.text(name, 426.5, { size: 11, color: "#fff", x });
    });
    return;
  }
  if (marks !== "shop") return pen.text(footer, 416, style);
  const shifted = { ...style, x: WIDTH / 2 + 10, room: 230 };
  pen.text(footer, 416, shifted);
  pen.icon(SHOP_ICON, shifted.x - Math.min(shifted.room, pen.widthOf(footer, style)) / 2 - 20, 408, 15, style.color);
}

const themed = (variable: string) => getComputedStyle(document.documentElement).getPropertyValue(variable).trim();

interface TextStyle {
  size: number;
  color: string;
  bold?: boolean;
  /** The x of the text's centre. Defaults to the centre of the poster. */
  x?: number;
  /** The maximum width. */
  room?: number;
}
const ROOM = WIDTH - 36;

class Pen {
  readonly paper: CanvasRenderingContext2D;
  private readonly font = themed("--font");

  constructor(canvas: HTMLCanvasElement) {
    this.paper = canvas.getContext("2d")!;
    this.paper.scale(SCALE, SCALE);
    this.paper.textAlign = "center";
    this.paper.textBaseline = "middle";
  }

  box(x: number, y: number, width: number, height: number, color: string, radius = 0) {
    const { paper } = this;
    const [right, bottom] = [x + width, y + height];
    paper.fillStyle = color;
    paper.beginPath();
    paper.moveTo(x + radius, y);
    paper.arcTo(right, y, right, bottom, radius);
    paper.arcTo(right, bottom, x, bottom, radius);
    paper.arcTo(x, bottom, x, y, radius);
    paper.arcTo(x, y, right, y, radius);
    paper.fill();
  }

  icon(path: string, x: number, y: number, side: number, color: string) {
    const { paper } = this;
    paper.save();
    paper.translate(x, y);
    paper.scale(side / 24, side / 24);
    Object.assign(paper, { strokeStyle: color, lineWidth: 2, lineJoin: "round" });
    paper.stroke(new Path2D(path));
    paper.restore();
  }

  /** One centred line; what does not fit becomes "…". */
  text(text: string, y: number, style: TextStyle) {
    const [start, rest] = this.split(text, style);
    this.paper.fillStyle = style.color;
    this.paper.fillText(rest ? `${[...start].slice(0, -1).join("")}…` : start, style.x ?? WIDTH / 2, y);
  }

  /** Splits a text into the part that fits on one line and the rest. */
  split(text: string, style: TextStyle): [string, string] {
    const letters = [...text];
    let count = letters.length;
    while (this.widthOf(letters.slice(0, count).join(""), style) > (style.room ?? ROOM)) count--;
    return [letters.slice(0, count).join(""), letters.slice(count).join("")];
  }

  widthOf(text: string, { size, bold }: TextStyle) {
    this.paper.font = `${bold ? 600 : 400} ${size}px ${this.font}`;
    return this.paper.measureText(text).width;
  }
}
