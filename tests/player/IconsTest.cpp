/*
 * Checks which pictures and texts the global user puts together into icons for items, money, pets,
 * equipment and player heads. The fixture fills a few small tables on user, and the tests hand
 * partsOf a lambda that makes one icon. partsOf reads the picture names out of the log and the
 * texts out of the icon's labels, and returns them as one line to compare. This works only while
 * the pictures are missing, so the test that measures a row of elements writes its own files and
 * doesn't use partsOf.
 */
#include "Stage.h"
#include "player/IconParts.h"
#include "player/Numbers.h"

#include <gtest/gtest.h>

#include <functional>

namespace
{
constexpr const char* FOX = "1001";
constexpr const char* OWL = "1002";

class Icons : public testing::Test
{
protected:
    Icons()
    {
        Texture::imagine(nullptr); // see partsOf
        // Item 603 has the same item_type as 601, but as the universal chip it is expected without
        // icon_suipian.png, the mark that 601 gets.
        user->universalChipID = 603;
        user->baseItemMap = {
            {"501", ValueMap{{"item_type", 1}, {"quality", 3}, {"icon", "apple.png"}, {"name", "queding"}}},
            {"601", ValueMap{{"item_type", 2}, {"quality", 4}, {"icon", "fox_head.png"}}},
            {"602", ValueMap{{"item_type", 5}, {"quality", 4}, {"icon", "shard.png"}}},
            {"603", ValueMap{{"item_type", 2}, {"quality", 5}, {"icon", "any_head.png"}}},
        };
        // The owl has no record in userPetsMap, so its icon must come from this row: quality 7
        // and, from initial_star, three stars.
        user->basePetDataMap = {
            {FOX, ValueMap{{"quality", 4}, {"initial_star", 2}, {"head_id", "fox.png"}, {"equip2", "31"}}},
            {OWL, ValueMap{{"quality", 7}, {"initial_star", 3}, {"head_id", "owl.png"}}},
        };
        user->baseEquipMap = {{"31", ValueMap{{"start_id", 310}, {"refine_cost", 1.5f}}}};
        // A key is the start_id of the piece plus its stars: 310 + petEquipSgtar 2 = 312 gives the
        // crown, while 310 stands for the piece without stars.
        user->baseEquipStarMap = {{"310", ValueMap{{"icon", "cap.png"}, {"name", "cap"}}},
                                  {"312", ValueMap{{"icon", "crown.png"}, {"name", "crown"}}}};
        // The list counts pieces from 0 and the table columns count from 1, so the second entry
        // belongs to equip2.
        user->userPetsMap = {{FOX, ValueMap{{"petLv", 23},
                                            {"petStar", 5},
                                            {"quality", 13},
                                            {"petEquip", ValueVector{ValueMap{}, ValueMap{{"petEquipAwake", 2},
                                                                                          {"petEquipStreng", 9},
                                                                                          {"petEquipSgtar", 2}}}}}}};
    }

    // What an icon is put together from: its pictures back to front, then its texts. None of the pictures is there in
    // these tests, and the log names each that is missed.
    static std::string partsOf(const std::function<Node*()>& make)
    {
        // Lines left by an earlier icon would be counted as parts of this one.
        Log::clear();
        const Node* icon = make();
        std::string parts;
        // Keeps the quoted file name and what follows it. A line without a quote would make substr
        // throw, so nothing else may be logged while the icon is made.
        for (const std::string& line : Log::lines())
            parts += line.substr(line.find('"')) + " ";
        // Only direct children are looked at; a label nested deeper would not appear in the
        // result.
        for (const Ref<Node>& child : icon->children())
            if (const auto* label = dynamic_cast<Label*>(child.get()))
                parts += label->text() + " ";
        std::erase(parts, '"');
        return trim(parts);
    }

    // As a member it is constructed before the body of Icons() fills the tables, and each test
    // gets a new one with its fixture.
    Stage stage;
};

struct Case
{
    std::function<Node*()> make;
    const char* parts;
};
}

TEST_F(Icons, ShowItemsInTheFrameOfTheirQuality)
{
    user->setItemNumber(501, 100'000);
    // Without a count the icon shows the owned number in full, 100000. A count that is passed in
    // is cut to whole 万 when large: 109'999 becomes 10万, while 99'999 stays as it is. Item 601 is
    // not owned and gets no number at all.
    const Case cases[] = {
        {[] { return user->getItemSpirte("501"); }, "ui_wupink_3.png apple.png 100000"},
        {[] { return user->getItemSpirte("501", false); }, "ui_wupink_3.png apple.png"},
        {[] { return user->getItemSpirte("501", 99'999); }, "ui_wupink_3.png apple.png 99999"},
        {[] { return user->getItemSpirte("501", 109'999); }, "ui_wupink_3.png apple.png 10万"},
        {[] { return user->getItemSpirte("601"); }, "ui_wupink_4.png fox_head.png icon_suipian.png"},
        {[] { return user->getItemSpirte("602", 7); }, "ui_wupink_4.png shard.png icon_suipian.png 7"},
        {[] { return user->getItemSpirte("603", 7); }, "ui_wupink_5.png any_head.png 7"},
    };
    for (const auto& [make, parts] : cases)
        EXPECT_EQ(partsOf(make), parts);
}

TEST_F(Icons, ShowMoreMoneyAsLargerPiles)
{
    // With true the icon shows neither these 900 diamonds nor the pile that such an amount would
    // have, which is the fourth.
    user->diamond = 900;
    // The upper end of a pile belongs to it: 100 diamonds are still the first pile and 500 the
    // third, while 101 and 501 start the next. Frame and pile rise together. Kinds 3 and 800 have
    // a single picture in frame 3.
    const Case cases[] = {
        {[] { return user->getItemSpirte("2", true); }, "ui_wupink_2.png zuanshidaizi01.png"},
        {[] { return user->getItemSpirte("2", 100); }, "ui_wupink_2.png zuanshidaizi01.png 100"},
        {[] { return user->getMoneySprite(2, 101, true); }, "ui_wupink_3.png zuanshidaizi02.png 101"},
        {[] { return user->getMoneySprite(2, 500, true); }, "ui_wupink_4.png zuanshidaizi03.png 500"},
        {[] { return user->getMoneySprite(2, 501, false); }, "ui_wupink_5.png zuanshidaizi04.png"},
        {[] { return user->getMoneySprite(1, 100'000, true); }, "ui_wupink_3.png jinbidaizi02.png 10万"},
        {[] { return user->getMoneySprite(1, 500'001, true); }, "ui_wupink_5.png jinbidaizi04.png 50万"},
        {[] { return user->getMoneySprite(3, 900'000, true); }, "ui_wupink_3.png jingjibi.png 90万"},
        {[] { return user->getMoneySprite(800, 0, true); }, "ui_wupink_3.png tili.png"},
    };
    for (const auto& [make, parts] : cases)
        EXPECT_EQ(partsOf(make), parts);
}

TEST_F(Icons, ShowPetsAndWhatTheyWear)
{
    // An owned pet shows its record's quality 13, five stars and level 23; the pure icon takes
    // quality 4 from the table and leaves out stars and level. Zeros passed in leave them out as
    // well. The background is coarser than the frame: frame 13 lies on background 5, frame 4 on 3.
    const Case cases[] = {
        {[] { return user->getPetSprite(FOX); },
         "ui_jingling_bg_5.png fox.png ui_jingling_13.png ui_buzhen_5xing.png 23"},
        {[] { return user->getPetSprite(OWL); }, "ui_jingling_bg_4.png owl.png ui_jingling_7.png ui_buzhen_3xing.png"},
        {[] { return user->getPetSprite(FOX, 0, 0, 1); }, "ui_jingling_bg_1.png fox.png ui_jingling_1.png"},
        {[] { return user->getPetSpritePure(FOX); }, "ui_jingling_bg_3.png fox.png ui_jingling_4.png"},
        {[] { return user->getEquipSpirte(FOX, 1); },
         "ui_zhuangbei_bg_2.png crown.png ui_zhuangbei_2.png ui_buzhen_2xing.png +9"},
        {[] { return user->getEquipSpirte(FOX, "equip2", 19, 0, 0); },
         "ui_zhuangbei_bg_6.png cap.png ui_zhuangbei_19.png"},
        {[] { return user->getUserHead(0); }, "user_head_1.png"},
        {[] { return user->getUserHead(2); }, "user_head_2.png"},
        {[] { return user->getUserHead(1002); }, "owl.png"},
    };
    for (const auto& [make, parts] : cases)
        EXPECT_EQ(partsOf(make), parts);
    EXPECT_EQ(user->getEquipName(FOX, 1), "crown");
    EXPECT_EQ(user->getBaseEquipName(FOX, 1), "cap");
    EXPECT_EQ(user->getRefineCost(FOX, 1), 1.5f);
}

// The server may know more than the client's tables.
TEST_F(Icons, ShowSomethingForWhatNoTableKnows)
{
    // An unknown item or piece has no icon name, so the log holds an empty pair of quotes. That is
    // where the two blanks in a row come from.
    const Case cases[] = {
        {[] { return user->getItemSpirte("999", 3); }, "ui_wupink_1.png  3"},
        {[] { return user->getPetSprite("999"); }, "ui_jingling_bg_1.png user_head_1.png ui_jingling_1.png"},
        {[] { return user->getUserHead(50); }, "user_head_1.png"},
        {[] { return user->getUserHead(999); }, "user_head_1.png"},
        {[] { return user->getEquipSpirte("999", 5); }, "ui_zhuangbei_bg_1.png  ui_zhuangbei_0.png"},
    };
    for (const auto& [make, parts] : cases)
        EXPECT_EQ(partsOf(make), parts);
    EXPECT_EQ(user->getItemNameByID("999"), "999");
}

TEST_F(Icons, PutElementsSideBySide)
{
    // The two pictures have to be found here, because the row is laid out by their real sizes.
    Files::setSearchPaths({stage.folder()});
    Image(30, 20).savePng(stage.folder() + "ui_yuansu_3.png");
    Image(10, 25).savePng(stage.folder() + "ui_yuansu_1.png");
    const Node* row = user->getEvolSprite(ValueVector{3, 1});
    // The second picture starts behind the first one's width and a gap of 3: 30 + 3 = 33. The row
    // counts a gap after the last one too, 30 + 3 + 10 + 3 = 46, and is as high as its tallest
    // picture.
    EXPECT_EQ(row->children().back()->x(), 33);
    EXPECT_EQ(row->size(), (Size{46, 25}));
}

TEST_F(Icons, NameAmountsAndPlayers)
{
    EXPECT_EQ(user->getItemNameByID("501"), "确定");
    // Damage is written in full up to 999'999, ten times as far as the counts on icons.
    EXPECT_EQ(user->getDamageStr(999'999), "999999");
    EXPECT_EQ(user->getDamageStr(1'000'000), "100万");
    EXPECT_EQ(user->getShowPlayerName("Ann", 12), "Ann");
    user->isMergedServer = true;
    EXPECT_EQ(user->getShowPlayerName("Ann", 12), "Ann#12");
}
