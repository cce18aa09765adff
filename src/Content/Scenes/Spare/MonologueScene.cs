/*
 * Runs the change between the game's camera and a monologue set as a coroutine. When showing, Show
 * switches the camera off, moves the listener to the screens' node and starts the matching
 * MonologueType at once, then waits. When hiding, it waits first and gives camera and listener
 * back afterwards.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Swaps the scene's camera and listener for those of a monologue set, and back.</summary>
public sealed class MonologueScene : Component
{
    private const float WaitSeconds = 1;

    public MonologueType[] types = [];

    public IEnumerator<Wait> Show(bool show, MonologueType.MType type)
    {
        var (camera, screens) = (CGame.Instance?.MainCamera?.Node, GUI_2D.Instance?.Node);
        if (show)
        {
            camera?.SetActive(false);
            MoveListener(camera, screens);
            Init(type);
        }
        // Adds up frame times, so frames of 0.25 seconds make four waits. While Clock.Delta is 0,
        // the wait does not advance.
        for (float timer = 0; timer < WaitSeconds; timer += Clock.Delta) yield return Wait.Frame;
        if (show) yield break;
        Init(type);
        camera?.SetActive(true);
        MoveListener(screens, camera);
    }

    private void Init(MonologueType.MType type)
    {
        foreach (var set in types)
            if (set.type == type) set.Init();
    }

    private static void MoveListener(Node? from, Node? to)
    {
        from?.Get<AudioListener>()?.Remove();
        // The check keeps a repeated call from adding a second listener to the same node.
        if (to != null && to.Get<AudioListener>() == null) to.Add<AudioListener>();
    }
}

/// <summary>One set to speak in front of: its objects, and where its camera stands.</summary>
public sealed class MonologueType : Component
{
    public enum MType
    {
        EmptySpaceCharacter = 0,
        EmptySpaceVehicle = 1,
        Desert = 2,
        Urban = 3,
    }

    public required Camera cam;
    public Node?[] objects = [];
    public Vector3 camPos, camRot;
    public MType type;

    public void Init()
    {
        // The objects come on before the camera is placed. The place and turn are local to the
        // camera's parent.
        foreach (var thing in objects) thing.OrNull()?.SetActive(true);
        (cam.Node.LocalPosition, cam.Node.LocalEuler) = (camPos, camRot);
    }
}
