/*
 * Answers a player's requests about their letters: listing them, marking one as read, and paying
 * out the gifts of one or of all. Paying leaves the gifts in the letter, so the state alone tells
 * whether they are still to be had, and each handler that pays sets MAIL_FINISHED.
 */
#include "local/server/Commands.h"

#include <algorithm>

namespace
{
Letter& letterIn(Player& player, int id)
{
    const auto letter = std::ranges::find(player.letters, id, &Letter::id);
    if (letter == player.letters.end())
        throw Refusal{Refusal::NOT_POSSIBLE};
    return *letter;
}

bool holdsGifts(const Letter& letter)
{
    return letter.state != MAIL_FINISHED && !letter.gifts.empty();
}

Package listMail(Player& player, Package&)
{
    return mailList(player.letters);
}

Package readMail(Player& player, Package& request)
{
    Letter& letter = letterIn(player, request.getInt());
    // A letter with gifts may only wait here; finished, it would be refused by takeGifts.
    letter.state = holdsGifts(letter) ? MAIL_WAITING : MAIL_FINISHED;
    return acceptedReply(MAIL_READ);
}

Package takeGifts(Player& player, Package& request)
{
    Letter& letter = letterIn(player, request.getInt());
    if (!holdsGifts(letter))
        throw Refusal{Refusal::NOT_POSSIBLE};
    player.give(letter.gifts);
    letter.state = MAIL_FINISHED;
    return acceptedReply(MAIL_GET);
}

Package takeAllGifts(Player& player, Package&)
{
    Rewards gifts;
    for (Letter& letter : player.letters)
    {
        if (holdsGifts(letter))
            add(gifts, letter.gifts);
        // Letters without gifts are finished too, read or not.
        letter.state = MAIL_FINISHED;
    }
    player.give(gifts);
    return allMailTaken({gifts});
}
}

const Commands MAIL_COMMANDS{
    {MAIL_LIST, listMail},
    {MAIL_READ, readMail},
    {MAIL_GET, takeGifts},
    {MAIL_GET_ALL, takeAllGifts},
};
