/*
 * Chooses what a simulated person says next. The number of messages they have sent in the given
 * history selects an entry from a fixed list, which starts again at its end. No position is
 * stored, so the history must include their earlier messages.
 */
import { behaviourOf } from "./behaviours";
import { createSampleMessage } from "./files/samples";
import type { Body } from "./protocol";
import { createStickerMessage } from "./stickers/packs";
import type { ChatMessage, ChatPerson } from "./world/ChatWorld";
import { answers, companyAnswers, sampleLocations } from "./world/texts";

const messagesOfAllKinds: (() => Body)[] = [
  () => createStickerMessage(1, 2),
  () => createSampleMessage("doi-thong.png"),
  () => createSampleMessage("ghi-am-1.wav"),
  () => ({ ...sampleLocations[0] }),
  () => createSampleMessage("Bảng giá tháng này.pdf"),
  () => createSampleMessage("chao-khach.mp4"),
  () => createSampleMessage("cam-on.png"),
];

/** Creates the next message of a simulated person. It differs from the previous one. */
export function createAnswer(person: ChatPerson, history: ChatMessage[]): Body {
  const sentCount = history.filter(({ sender }) => sender === person.userId).length;
  if (behaviourOf(person).sendsAllKinds) {
    // With seven kinds, a person who has sent 9 messages gets index 2, the audio sample.
    return messagesOfAllKinds[sentCount % messagesOfAllKinds.length]?.() ?? {};
  }
  const texts = person.username.startsWith("company_") ? companyAnswers : answers;
  return { msg: texts[sentCount % texts.length] };
}
