#pragma once

// What the item table calls item_type, where the client treats a kind in a way of its own.
enum ItemKind : int
{
    PET_FRAGMENT = 2, // so many of them make the pet; shows its head
    CURRENCY_PACK = 4,
    OTHER_FRAGMENT = 5
};

// And the type of those currency packs that never lie in the bag: their content is the player's at once.
constexpr int OPENS_AT_ONCE = 1;
