#pragma once

#include "guild/GuildTech.h"
#include "ui/HttpDelegate.h"

class TitledPanel;

// Gives gold or diamonds for the guild itself or for something that it researches. The dialog stays open for more; the
// screen below is told of each donation.
class DonationDialog : public HttpDelegate
{
public:
    static constexpr int CARDS = 20; // the tag of the first one's button

    static DonationDialog* create(GuildTech& tech, int subject) { return make<DonationDialog>(tech, subject); }
    DonationDialog(GuildTech& tech, int subject) : tech(tech), subject(subject) {} // of the screen below
    bool init() override;

private:
    void answered(Package& reply) override;
    void addSubject(Node* panel);
    void addCards(TitledPanel* panel);
    void show();
    void donate(int kind);

    GuildTech& tech;
    const int subject;
    Label* level = nullptr;
    Meter* exp = nullptr;
    Label* donations = nullptr;
};
