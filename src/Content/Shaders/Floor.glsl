// The floor of a baked room. Its picture's alpha is gloss: it catches the back light and, on the higher quality levels, mirrors the room.
// As ground it is left out of the reflection, which it reads.
#define FLOOR
#include "Baked"
#pragma queue Ground
#pragma keywords WET
