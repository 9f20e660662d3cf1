#pragma once

#include "player/PlayerNames.h"
#include "ui/HttpDelegate.h"

// A new player takes a name: one of the server's ideas or one that is typed. Lies over the main city until the server
// has accepted it.
class NewUser : public HttpDelegate
{
public:
    static NewUser* create() { return make<NewUser>(); }
    bool init() override;

private:
    void initUI();
    void limitTypedName();

    void suggestName();
    void confirm();
    void answered(Package& reply) override;
    void begin();

    InputBox* nameBox = nullptr;
    NameIdeas ideas;
    std::string chosenName; // that the server was asked for
};
