#pragma once

#include "ui/BaseLayer.h"

// What the guild gives each of its members once a day, when they have been there already.
//
//     openPopup(GuildWelfare::create(rewards));
class GuildWelfare : public BaseLayer
{
public:
    static GuildWelfare* create(const ValueVector& rewards) { return make<GuildWelfare>(rewards); }
    explicit GuildWelfare(const ValueVector& rewards) : rewards(rewards) {}
    bool init() override;

private:
    ValueVector rewards;
};
