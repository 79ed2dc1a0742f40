/*
 * Builds the skin named by "cell" once per sample and appends the results after the element's own
 * children, passing each its index.
 */
namespace Vantor.Engine;

/// <summary>Fills a list of a skin with sample cells, for tools that preview skins.</summary>
internal static class SampleCells
{
    public static void Add(SceneObject owner, SkinNode node, SkinBuilder builder)
    {
        if (!builder.Host.ShowsSampleContent)
        {
            return;
        }
        var cell = node.Values.Text("cell");
        if (cell == "")
        {
            return;
        }
        if (builder.Library.Find(cell) == null)
        {
            throw node.Values.Wrong("cell", "the name of a skin");
        }
        var skin = builder.Library.Load(cell);
        // Six cells unless "samples" is given; zero adds none.
        for (var i = 0; i < node.Values.Number("samples", 6); i++)
        {
            owner.Transform.AddChild(skin.Build(i).Transform);
        }
    }
}
