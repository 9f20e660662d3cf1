/*
 * Fetches the server's announcements and runs them through a narrow window, one at a time. ask()
 * sends the time of the newest known message, receive() adds the answer to the player's waiting
 * list, and showNext() puts the first waiting text just outside the right edge. move() shifts it
 * each frame and, once it is out of view, calls showNext() for the following one.
 */
#include "city/Marquee.h"

#include "net/HttpConn.h"
#include "player/GameUser.h"
#include "ui/HttpDelegate.h"
#include "ui/Utils.h"

#include <cinttypes>

namespace
{
constexpr int MESSAGE = 49;
constexpr float HEIGHT = 50;
constexpr float SIDE = 100;    // from the window's edges
constexpr float PATIENCE = 40; // seconds between two questions
constexpr float PACE = 3;      // points a frame
constexpr float BEYOND = 10;   // how far out of view a message starts and ends
constexpr Color COLOR{255, 255, 255, 225};
}

Marquee* Marquee::create(HttpDelegate* city)
{
    return make<Marquee>(city);
}

Marquee::Marquee(HttpDelegate* city) : ScrollView(Scroll::BOTH), city(city) {}

bool Marquee::init()
{
    ScrollView::init();
    setOwnTouch(false);
    setSize({Director::windowSize().width - 2 * SIDE, HEIGHT});
    setContentSize(size());
    container()
        ->add(NineSlice::create("ui_neidi_jiasen.png", {width() + 10, HEIGHT}), {.at = {-5, 0}, .anchor = BOTTOM_LEFT})
        ->setOpacity(153);

    setVisible(false);
    everyFrame("move", [this](float) { move(); });
    every(PATIENCE, "ask", [this](float) { ask(); });
    ask();
    showNext();
    return true;
}

void Marquee::ask() const
{
    logLine("请求跑马灯 时间:%" PRIu64, user->marqueeTime);
    Package packet(MARQUEE);
    packet.makeUserInfo();
    packet.putLong(user->marqueeTime);
    HttpConn::CreateHttpRequest(&packet, city);
}

void Marquee::receive(Package& reply)
{
    // Time and list are worked on as copies and written back when the whole reply could be read.
    // After a broken one, the next question asks from the same time again.
    uint64_t newest = user->marqueeTime;
    ValueVector waiting = user->marqueeList;
    const int count = reply.getShort();
    logLine("跑马灯数量:%i", count);
    reply.getEntries(count, [&, i = 0]() mutable {
        const uint64_t time = reply.getLong();
        const std::string text = reply.getUTF8();
        logLine("  [%i]:%s %" PRIu64, i++, text.c_str(), time);
        newest = std::max(newest, time);
        waiting.push_back(text);
    });
    if (!reply.complete())
        return;
    user->marqueeTime = newest;
    user->marqueeList = waiting;
    showNext();
}

void Marquee::showNext()
{
    // receive() may call this while a text is still running. That one finishes first, and move()
    // then fetches the next.
    if (user->marqueeList.empty() || container()->child(MESSAGE))
        return;
    const std::string text = user->marqueeList[0].asString();
    user->marqueeList.erase(0);
    container()->add(createColorTTF(text, COLOR, "", 20),
                     {.at = {width() + BEYOND, HEIGHT / 2}, .anchor = MIDDLE_LEFT, .tag = MESSAGE});
    setVisible(true);
}

void Marquee::move()
{
    Node* message = container()->child(MESSAGE);
    if (!message)
        return;
    message->setX(message->x() - PACE);
    // With a window 800 wide and a text 200 wide, x runs from 810 to -210, which takes 340 frames.
    if (message->x() > -BEYOND - message->width())
        return;
    message->removeFromParent();
    setVisible(false);
    showNext();
}
