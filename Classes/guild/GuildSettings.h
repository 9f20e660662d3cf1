#pragma once

#include "guild/GuildRecord.h"
#include "ui/HttpDelegate.h"

// Who may join the guild: the rule, and from which level on.
//
//     openPopup(GuildSettings::create(guild));
class GuildSettings : public HttpDelegate
{
public:
    static GuildSettings* create(GuildRecord& guild) { return make<GuildSettings>(guild); }
    explicit GuildSettings(GuildRecord& guild) : guild(guild), rule(guild.joinRule), level(guild.levelLimit) {}
    bool init() override;

private:
    void answered(Package& reply) override;
    void addChoice(Node* panel, Menu* menu, int line);
    void change(Node* arrow);
    void showChoice();
    void confirm();

    GuildRecord& guild;
    int rule;
    int level; // 0: any
    Label* values[2] = {};
};
