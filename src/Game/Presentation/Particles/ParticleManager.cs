using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// All short effects of a run: one pool for each kind, filled when the scene starts, so that no explosion makes an object.
/// </summary>
public sealed class ParticleManager : Component
{
    private const string Green = "_Green";

    private static ParticleManager? instance;
    public static ParticleManager? Instance => instance.OrNone();

    /// <summary>In the order of the kinds; none for a kind that has no effect.</summary>
    public required Pool?[] pools { get; init; }

    protected override void OnCreated()
    {
        instance = this;
        // Nobody will shoot: these are made when one is needed after all.
        if (pools[(int)eParticle.Zombie_Shot] is { } shots &&
            (User.SelectedWeapon == ePartType.none || User.GetAmmo(User.SelectedWeapon) == 0))
            shots.prewarm = false;
        ChooseBlood();
        foreach (var pool in pools) pool?.Init(Node);
    }

    /// <summary>Green blood is never asked for. Without gore it takes the place of the red kind of the same name.</summary>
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

    /// <summary>Before the pools are filled: the lean effects take the place of the full ones at every quality.</summary>
    internal void CopyLOD()
    {
        foreach (var pool in pools)
            if (pool is { templates_lod.Count: > 0 }) pool.templates = pool.templates_lod;
        DeleteLOD();
    }

    /// <summary>The pools then keep the full effects at every quality.</summary>
    internal void DeleteLOD()
    {
        foreach (var pool in pools) pool?.templates_lod = [];
    }

    /// <summary>Plays an effect that its caller may hang on something or end early; none when all of its kind are out.</summary>
    public ZParticle? CreateParticle(eParticle particle, Vector3 pos, Quaternion rot)
    {
        var effect = (int)particle < pools.Length ? pools[(int)particle]?.Spawn(pos, rot) as ZParticle : null;
        effect?.type = particle;
        return effect;
    }

    /// <summary>Plays an effect and leaves it to itself.</summary>
    public void MakeParticle(eParticle particle, Vector3 pos, Quaternion rot) => CreateParticle(particle, pos, rot);

    /// <summary>The same, with all its specks thrown at one speed.</summary>
    public void MakeParticle(eParticle particle, Vector3 pos, Quaternion rot, float speed) =>
        CreateParticle(particle, pos, rot)?.SetStartSpeed(speed);

    /// <summary>The same at a place on something, which it lets go of after some seconds; with 0 it never does.</summary>
    public void MakeParticle(eParticle particle, Vector3 pos, Quaternion rot, Node parent, float duration) =>
        CreateParticle(particle, parent.ToWorld(pos), rot)?.HangOn(parent, pos, rot, duration);
}
