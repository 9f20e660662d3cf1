/*
 * Turns letters and their gifts into the mailbox replies. The lists nest, since each letter
 * carries its own list of rewards.
 */
#include "local/replies/Mail.h"

Package mailList(const std::vector<Letter>& letters)
{
    Package reply = acceptedReply(MAIL_LIST);
    putList(reply, letters, [&](const Letter& letter) {
        reply.putInt(letter.id);
        reply.putUTF8(letter.sender);
        reply.putByte(letter.type);
        reply.putByte(letter.state);
        reply.putUTF8(letter.time);
        reply.putUTF8(letter.title);
        reply.putUTF8(letter.text);
        putRewards(reply, letter.gifts);
    });
    return reply;
}

Package allMailTaken(const std::vector<Rewards>& gifts)
{
    Package reply = acceptedReply(MAIL_GET_ALL);
    // A letter without gifts still gets its own empty list, so the entries match the letters one
    // to one.
    putList(reply, gifts, [&](const Rewards& ofOneLetter) { putRewards(reply, ofOneLetter); });
    return reply;
}
