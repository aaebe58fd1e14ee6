// Marks the ends of Thai words with U+200B, where a line may break. Run it after each change of the texts:
//   node tools/thai-breaks.js content/text/th
const fs = require("fs");
const path = require("path");

const words = new Intl.Segmenter("th", { granularity: "word" });

// Names and loanwords, which the segmenter would cut apart, and words that it misreads beside them. The longest goes first.
const whole = fs
  .readFileSync(path.join(__dirname, "thai-whole-words.txt"), "utf8")
  .split(/\s+/)
  .filter(Boolean)
  .sort((a, b) => b.length - a.length);
const wholeWord = new RegExp(`(${whole.join("|")})`);

// What stays with the number before it.
const unit = /(?<=[\d}#]) (?=วินาที|นาที|ชั่วโมง|วัน|ครั้ง|ใบ|ตัว|ก้าว)/g;

function wordsOf(run) {
  return run
    .split(wholeWord)
    .flatMap((part) => (whole.includes(part) ? part : Array.from(words.segment(part), (word) => word.segment)));
}

function marked(text) {
  const plain = text.replaceAll("\u200b", "").replace(unit, "\u00a0");
  const broken = plain.replace(/[\u0e01-\u0e5b]+/g, (run) => wordsOf(run).join("\u200b"));
  // These two signs belong to the word before them, and these two words make a noun of the one after them.
  return broken.replace(/\u200b(?=[ๆฯ])|(?<=(?<![\u0e01-\u0e5b])(?:ความ|การ))\u200b/g, "");
}

const [folder] = process.argv.slice(2);
for (const name of fs.readdirSync(folder).filter((name) => name.endsWith(".json"))) {
  const file = path.join(folder, name);
  fs.writeFileSync(file, marked(fs.readFileSync(file, "utf8")));
}
