using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Tells whether the player can have seen what is here now. It begins anew with each change, and needs a moment in which nothing is
/// pressed. Until he must have noticed the change, a press that only repeats the one before doesn't count either: it goes on with what he
/// did before.
/// </summary>
internal struct Calm
{
    /// <summary>In seconds. Nobody sees and presses a button faster than the first, or misses a change for longer than the second.</summary>
    private const float Moment = 0.3f, Noticed = 2;

    private float quiet, age;

    public void Begin() => quiet = age = 0;

    /// <summary>Also called when the player has pressed what is here: from then on he may do so as fast as he likes.</summary>
    public void Skip() => (quiet, age) = (Moment, Noticed);

    public void Step()
    {
        age += Clock.RealDelta;
        if (quiet < Moment) quiet = Input.AnythingWentDown ? 0 : quiet + Clock.RealDelta;
    }

    public readonly bool Allows(bool isRepeated) => quiet >= Moment && (age >= Noticed || !isRepeated);
}
