#include "local/server/Commands.h"

#include "net/BattleCipher.h"
#include "shell/Configuration.h"

Command commandFor(HttpOrder order)
{
    for (const Commands* group :
         {&BATTLE_COMMANDS, &CHAT_COMMANDS, &FORMATION_COMMANDS, &GROWTH_COMMANDS, &MAIL_COMMANDS, &PLAYER_COMMANDS, &PURCHASE_COMMANDS, &SIGN_IN_COMMANDS, &TASK_COMMANDS,
          &TIMED_BATTLE_COMMANDS})
        if (const auto command = group->find(order); command != group->end())
            return command->second;
    return nullptr;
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
    return std::atoi(plain.c_str() + token.size());
}
