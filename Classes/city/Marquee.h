#pragma once

#include "engine/scene/ScrollView.h"

class HttpDelegate;
class Package;

// The server's announcements, passing one after the other through a window near the top of the hub. It asks for new
// ones by itself; what is still to be shown waits in the player's record and outlives a rebuilt hub.
class Marquee : public ScrollView
{
public:
    static constexpr int TAG = 48;
    static Marquee* create(HttpDelegate* city);
    explicit Marquee(HttpDelegate* city);
    bool init() override;

    void receive(Package& reply);

private:
    void ask() const;
    void showNext();
    void move();

    HttpDelegate* city; // holds it
};
