// The shadow of a large object, which fades with distance from it: that softens its corners.
// It comes after the even shadows. Where both fall, the first one counts, and its pale rim would leave a bright patch in theirs.
#define FADES
#include "Shadow"
#pragma queue FadingShadow
