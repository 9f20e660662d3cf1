/*
 * Builds a strip around a short chat row: at least as large as the chat's preview, higher if the
 * words and a margin of 5 above and below need it, and removed by itself after horn_show_time.
 */
#include "city/HornStrip.h"

#include "city/TalkPreview.h"
#include "city/TalkRow.h"
#include "player/GameUser.h"

#include <algorithm>

namespace
{
constexpr Size SMALLEST = TalkPreview::SIZE;
constexpr Vec2 MARGIN{10, 5};
}

HornStrip* HornStrip::create(const Value& message)
{
    Node* words = TalkRow::createShort(message);
    const Size size{SMALLEST.width, std::max(SMALLEST.height, words->height() + 2 * MARGIN.y)};

    auto* strip = make<HornStrip>();
    strip->setSize(size);
    strip->add(TalkRow::createHornFrame(size));
    strip->add(words, {.at = {MARGIN.x, size.height - MARGIN.y}, .anchor = TOP_LEFT});
    strip->run({delay(user->getBaseSystemMap()["horn_show_time"].asFloat()), removeSelf()});
    return strip;
}
