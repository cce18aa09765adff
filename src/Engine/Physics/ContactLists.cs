using System.Runtime.CompilerServices;
using Jitter2.Dynamics;

namespace Sorvik.Engine;

/// <summary>
/// Preallocates a body's contact lists. The physics library allocates them on first contact and has no API to do it sooner;
/// with thousands of pooled limbs, that would allocate for minutes of a drive.
/// </summary>
internal static class ContactLists
{
    private const int UsualCount = 7;

    public static void Preallocate(RigidBody body)
    {
        Contacts(body).EnsureCapacity(UsualCount);
        Connections(body).EnsureCapacity(UsualCount);
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "InternalContacts")]
    private static extern ref HashSet<Arbiter> Contacts(RigidBody body);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "InternalConnections")]
    private static extern ref List<RigidBody> Connections(RigidBody body);
}
