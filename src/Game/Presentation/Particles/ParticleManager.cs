using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Plays the short effects of a run from one pool per kind. The pools are filled when the scene starts, so that an explosion allocates
/// nothing.
/// </summary>
public sealed class ParticleManager : Component
{
    private const string Green = "_Green";

    private static ParticleManager? instance;
    public static ParticleManager? Instance => instance.OrNull();

    /// <summary>Indexed by <see cref="eParticle"/>. Null for a kind without an effect.</summary>
    public required Pool?[] pools { get; init; }

    protected override void OnCreated()
    {
        instance = this;
        // Without a loaded weapon, shot effects are created only on demand.
        if (pools[(int)eParticle.Zombie_Shot] is { } shots &&
            (User.SelectedWeapon == ePartType.none || User.GetAmmo(User.SelectedWeapon) == 0))
            shots.prewarm = false;
        ChooseBlood();
        foreach (var pool in pools) pool?.Init(Node);
    }

    /// <summary>Callers never ask for a green kind. With gore off, its templates replace those of the red kind of the same name.</summary>
    private void ChooseBlood()
    {
        for (int i = 0; i < pools.Length; i++)
        {
            string name = ((eParticle)i).ToString();
            if (!name.EndsWith(Green)) continue;
            if (!User.IsGoreModeEnabled && pools[i] is { } green && pools[(int)Enum.Parse<eParticle>(name[..^Green.Length])] is { } red)
                (red.templates, red.templates_lod) = (green.templates, green.templates_lod);
            pools[i] = null;
        }
    }

    /// <summary>Makes the low-detail effects the only ones, at every quality. Call it before the pools are filled.</summary>
    internal void CopyLOD()
    {
        foreach (var pool in pools)
            if (pool is { templates_lod.Count: > 0 }) pool.templates = pool.templates_lod;
        DeleteLOD();
    }

    /// <summary>Drops the low-detail effects, so that the full ones are used at every quality.</summary>
    internal void DeleteLOD()
    {
        foreach (var pool in pools) pool?.templates_lod = [];
    }

    /// <summary>Plays an effect that the caller may parent or stop early. Null when its pool is exhausted.</summary>
    public ZParticle? CreateParticle(eParticle particle, Vector3 pos, Quaternion rot)
    {
        var effect = (int)particle < pools.Length ? pools[(int)particle]?.Spawn(pos, rot) as ZParticle : null;
        effect?.type = particle;
        return effect;
    }

    /// <summary>Plays an effect that returns to its pool by itself.</summary>
    public void MakeParticle(eParticle particle, Vector3 pos, Quaternion rot) => CreateParticle(particle, pos, rot);

    /// <summary>Plays an effect whose particles all start at the given speed.</summary>
    public void MakeParticle(eParticle particle, Vector3 pos, Quaternion rot, float speed) =>
        CreateParticle(particle, pos, rot)?.SetStartSpeed(speed);

    /// <summary>
    /// Plays an effect as a child of a node, and detaches it after <paramref name="duration"/> seconds; 0 keeps it attached.
    /// </summary>
    public void MakeParticle(eParticle particle, Vector3 pos, Quaternion rot, Node parent, float duration) =>
        CreateParticle(particle, parent.ToWorld(pos), rot)?.HangOn(parent, pos, rot, duration);
}
