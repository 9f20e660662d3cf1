#pragma once

#include "ui/Pane.h"

// Founds a guild: its name, its sign and what that costs.
class GuildFounding : public Pane
{
public:
    enum Tag
    {
        NAME = 9,
        ICON = 10,
        FOUND = 11
    };

    static GuildFounding* create() { return make<GuildFounding>(); }
    bool init() override;
    void clearName() { name->setText(""); }
    void answered(Package& reply) override;

private:
    void chooseIcon();
    void setIcon(int number);
    void found();

    InputBox* name = nullptr;
    MenuItem* sign = nullptr;
    int icon = 1;
    std::string chosenName; // that the server was asked for
};
