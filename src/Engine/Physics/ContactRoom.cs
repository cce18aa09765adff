using System.Runtime.CompilerServices;
using Jitter2.Dynamics;

namespace Sorvik.Engine;

/// <summary>
/// The simulation makes a body's lists of contacts at its first touch, and has no call to ask for them sooner. With thousands of limbs
/// in the pools, first touches go on for minutes of a drive.
/// </summary>
internal static class ContactRoom
{
    private const int Usual = 7;

    public static void Make(RigidBody body)
    {
        Contacts(body).EnsureCapacity(Usual);
        Connections(body).EnsureCapacity(Usual);
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "InternalContacts")]
    private static extern ref HashSet<Arbiter> Contacts(RigidBody body);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "InternalConnections")]
    private static extern ref List<RigidBody> Connections(RigidBody body);
}
