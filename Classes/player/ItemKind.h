#pragma once

// What the item table calls item_type, where the client treats a kind in a way of its own.
enum ItemKind : int
{
    PET_FRAGMENT = 2, // so many of them make the pet; shows its head
    CURRENCY_PACK = 4,
    OTHER_FRAGMENT = 5
};
