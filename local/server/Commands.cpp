/*
 * Finds the function that answers an order, and holds the steps which such functions share. They
 * take pets and amounts from the request in the order in which it holds them. Whatever fails a
 * test ends in a thrown Refusal, so a command should test before it changes the player.
 */
#include "local/server/Commands.h"

#include "net/BattleCipher.h"
#include "net/Configuration.h"

Command commandFor(HttpOrder order)
{
    // The first table that has the order wins: one listed in two groups runs the earlier group's
    // function.
    for (const Commands* group :
         {&ACTIVITY_COMMANDS,   &ARENA_COMMANDS,          &ARTIFACT_COMMANDS,     &BAG_COMMANDS,
          &BATTLE_COMMANDS,     &CAMPAIGN_COMMANDS,       &CHALLENGE_COMMANDS,    &CHAT_COMMANDS,
          &DRAW_COMMANDS,       &EQUIPMENT_COMMANDS,      &EVENT_COMMANDS,        &FORMATION_COMMANDS,
          &GROWTH_COMMANDS,     &GUILD_COMMANDS,          &GUILD_PACKET_COMMANDS, &GUILD_RAID_COMMANDS,
          &GUILD_TECH_COMMANDS, &GUILD_TRAINING_COMMANDS, &LEAGUE_COMMANDS,       &MAIL_COMMANDS,
          &MODE_COMMANDS,       &NEW_SERVER_COMMANDS,     &PLAYER_COMMANDS,       &PURCHASE_COMMANDS,
          &REBIRTH_COMMANDS,    &RECHARGE_COMMANDS,       &RIVAL_COMMANDS,        &SHOP_COMMANDS,
          &SIGN_IN_COMMANDS,    &TALENT_COMMANDS,         &TASK_COMMANDS,         &TIMED_BATTLE_COMMANDS})
        if (const auto command = group->find(order); command != group->end())
            return command->second;
    return nullptr;
}

PetInHand petIn(Player& player, Package& request)
{
    const int id = request.getInt();
    const auto pet = player.pets.find(id);
    check(pet != player.pets.end());
    return {id, pet->second, Samples::row("VestariData", id)};
}

void check(bool isSo, const char* otherwise)
{
    if (!isSo)
        throw Refusal{otherwise};
}

int amountIn(Package& request, int most)
{
    const int amount = request.getInt();
    if (amount < 1 || amount > most)
        throw Refusal{Refusal::NOT_POSSIBLE};
    return amount;
}

int provenNumber(const std::string& block, const std::string& token)
{
    const std::string plain = xxtea_decrypt(block, Configuration::resultKey());
    if (!plain.starts_with(token))
        throw Refusal{Refusal::NOT_POSSIBLE};
    // What follows the token is the number: with the token ab12, the text ab1257 gives 57. A rest
    // that doesn't start with a number gives 0.
    return std::atoi(plain.c_str() + token.size());
}
