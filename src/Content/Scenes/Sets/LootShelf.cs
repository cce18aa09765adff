using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The shelf on which the bounty hunter's offers are photographed.</summary>
internal static class LootShelf
{
    public static void Register()
    {
        foreach (var item in Loot.Pieces.Keys)
            Templates.Register(GUI_Bounty_Item.Loot + item, node => AddMesh(node, Loot.MeshOf(item), brightness: 1));
        Templates.Register(GUI_Bounty_Item.Shelf, static node =>
        {
            AddMesh(node, Loot.Shelf, brightness: 1.7f);
            TraderSets.AddCamera(new Node("Camera", node) { LocalPosition = new(0, 1.35f, -3.6f), LocalEuler = new(12, 0, 0) }, 28);
        });
    }

    /// <summary>
    /// Piles things up on the shelf, all of the kind that this template builds. The fewer there are, the larger they are. Each row has a
    /// piece less than the one below it or, if they can't be stacked, before it.
    /// </summary>
    /// <param name="aspect">Of the picture, which the pile nearly fills.</param>
    public static void Pile(Node shelf, string template, int count, float aspect)
    {
        const float Width = 1.66f, Height = 1.3f, LeastHeight = 0.6f;
        var piece = Loot.Pieces.FirstOrDefault(entry => template == GUI_Bounty_Item.Loot + entry.Key).Value ?? Loot.Crate;
        int widest = 1;
        while (widest * (widest + 1) / 2 < count) widest++;
        var (pile, random) = (new Node("Pile", shelf), new Rng(count));
        int row = 0;
        for (int i = 0, inRow = 0; i < count; i++, inRow++)
        {
            if (inRow == widest - row) (row, inRow) = (row + 1, 0);
            var place = piece.Above * row + Vector3.UnitX * piece.Next * (inRow - (widest - row - 1) / 2f);
            Templates.Create(template, pile, node => (node.LocalPosition, node.LocalEuler) = (place, new(0, random.Range(-5f, 5f), 0)));
        }
        // What lies further back also looks higher.
        float height = MathF.Max(piece.Above.Y, LeastHeight) + row * (piece.Above.Y + 0.4f * piece.Above.Z);
        pile.LocalScale = new Vector3(MathF.Min(Width * aspect / (piece.Next * widest), Height / height));
    }

    private static void AddMesh(Node node, string mesh, float brightness)
    {
        var material = new Material("Crate", "loot") { MainTexture = Texture.Find(GarageAssets.Grime) };
        var look = Look.Plain with { Tint = new Vector4(new Vector3(brightness), 1) };
        node.Add(new MeshRenderer(Mesh.Load(mesh), material) { CastsShadow = false, Look = look });
    }
}
