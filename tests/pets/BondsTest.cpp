/*
 * Checks which bonds of a pet hold as companions and then equipment change, read as one string of
 * ones and zeros.
 */
#include "pets/Bonds.h"
#include "Stage.h"

#include <gtest/gtest.h>

TEST(Bonds, HoldWithTheRightCompanionsAndEquipment)
{
    const std::string SPROUT = "1000001", RABBIT = "1000009";
    Stage stage;
    const auto holding = [&] {
        std::string bonds;
        for (const Bond& bond : bondsOf(SPROUT))
            bonds += bond.holds ? "1" : "0";
        return bonds;
    };
    stage.givePet(RABBIT);
    EXPECT_EQ(holding(), "0000") << "of a pet that isn't there";
    stage.givePet(SPROUT);
    EXPECT_EQ(holding(), "1000");
    EXPECT_EQ(bondsOf(SPROUT)[0].text, "拥有#F18810团兔#,生命提升8%");

    // Three stars on piece 0 turn the second bond on; two stars on piece 2 leave the third at 0.
    user->userPetsMap[SPROUT]["petEquip"][0]["petEquipSgtar"] = 3;
    user->userPetsMap[SPROUT]["petEquip"][2]["petEquipSgtar"] = 2;
    EXPECT_EQ(holding(), "1100") << "the third piece needs three stars";
}
