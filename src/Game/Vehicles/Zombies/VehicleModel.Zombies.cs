namespace Sorvik.Game;

// Grabbers that hang on the vehicle's sides, and the blood of zombies that burst on its front.
public sealed partial class VehicleModel
{
    public bool HasZombieSlot(bool left) => GetZombieSlot(left) != null;

    /// <summary>The first free place on a side; null when there is none.</summary>
    public ZombieSlot? GetZombieSlot(bool left)
    {
        foreach (var slot in zombieSlots)
            if (slot.IsEmpty && slot.IsLeft == left) return slot;
        return null;
    }

    /// <summary>Attaches a grabber to one side; null when that side is full.</summary>
    public ZombieSlot? AttachZombie(RoadObject_ZombieJumper zombie, bool left)
    {
        var free = GetZombieSlot(left);
        return free != null && free.Attach(zombie) ? free : null;
    }

    public void DetachZombie(RoadObject_ZombieJumper zombie)
    {
        foreach (var slot in zombieSlots) slot.DeAttach(zombie);
    }

    /// <summary>Throws off every grabber; with <paramref name="onHit"/> they die.</summary>
    public void RemoveJumpers(bool onHit)
    {
        foreach (var slot in zombieSlots) slot.RemoveZombie(onHit);
    }

    public int GetLeftZombieCount() => CountIn(0);
    public int GetRightZombieCount() => CountIn(1);

    private int CountIn(int slot) => slot < zombieSlots.Length && !zombieSlots[slot].IsEmpty ? 1 : 0;

    /// <summary>Called when a zombie bursts on the vehicle's front.</summary>
    public void OnZombieSplash() => meatGrinder?.DoParticle();
}
