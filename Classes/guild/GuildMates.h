#pragma once

#include "guild/GuildRecord.h"
#include "ui/Pane.h"

struct GuildMate
{
    ListedPlayer player;
    bool hasStar = false;
    bool canBeHelped = false;
};

// Without the player: those with a star first, the others by their level.
std::vector<GuildMate> readGuildMates(Package& reply);

// The others in the player's guild, whom the player helps: a list in which each has a star to be given or taken away
// and a button that helps. Under the list stands how many stars are given. Placed by its lower left corner.
//
//     mates = panel->add(GuildMates::create({530, 380}, "ghjm57", {this, &GongHuiTiLiLayer::send}), {.at = {5, 5}});
//     mates->show(readGuildMates(reply));
//
//     void GongHuiTiLiLayer::touched(const Touch& touch) { mates->touched(touch); }
//
//     if (reply.command == GUILD_SIGN_STAR)
//         mates->answered(reply);
class GuildMates : public Pane
{
public:
    static constexpr int MOST_STARS = 2;
    enum Part // of a row, whose tag is its place
    {
        STAR = 5,
        HELP = 6
    };

    static GuildMates* create(Size view, const char* helpCaption, Callback<void(uint64_t mate)> help);
    GuildMates(const char* helpCaption, Callback<void(uint64_t mate)> help)
        : helpCaption(helpCaption), help(std::move(help))
    {
    }

    void show(std::vector<GuildMate> mates);
    void setCanBeHelped(uint64_t mate, bool canBeHelped);
    bool touched(const Touch& touch) override;
    void answered(Package& reply) override; // to the request for a star

private:
    Node* createRow(const GuildMate& mate) const;
    GuildMate* find(uint64_t mate);
    int stars() const;
    void askForStar(const GuildMate& mate);
    void refill(); // after a change

    const char* helpCaption;
    Callback<void(uint64_t mate)> help;
    std::vector<GuildMate> mates;
    ScrollView* list = nullptr;
    Label* starCount = nullptr;
    uint64_t askedMate = 0; // whose star the server was asked for
};
