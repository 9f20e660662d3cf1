#pragma once

// Currencies. In reward lists experience and stamina count as currencies too.
enum MoneyType : int
{
    MONEY_GOLD = 1,
    MONEY_DIAMOND = 2,
    MONEY_ARENA = 3,
    MONEY_TRIAL = 4,
    MONEY_GUILD = 5,
    MONEY_TALENT = 6,
    MONEY_REFINE = 7,
    MONEY_BATTLE = 8,
    MONEY_END, // a new one stands before it
    MONEY_EXP = 700,
    MONEY_STAMINA = 800
};
