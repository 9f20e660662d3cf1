#pragma once

#include "guild/GuildRecord.h"
#include "ui/HttpDelegate.h"

// A member of the player's guild: who they are, and what the president can make of them. It asks for them first and
// goes again if they can't be found.
//
//     openPopup(MemberCard::create(guild, member.player.id));
class MemberCard : public HttpDelegate
{
public:
    static MemberCard* create(GuildRecord& guild, uint64_t member) { return make<MemberCard>(guild, member); }
    MemberCard(GuildRecord& guild, uint64_t member) : guild(guild), member(member) {}
    bool init() override;

    void requestFinished(Package* reply, std::string errorKey) override;
    void requestFailed(HttpOrder command) override;

private:
    void answered(Package& reply) override;
    void show(Package& reply);
    void addActions(Menu* menu, int title);
    void act(MemberAction action);
    void finish();

    GuildRecord& guild;
    const uint64_t member;
    MemberAction asked{};
};
