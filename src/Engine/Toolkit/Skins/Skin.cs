namespace Vantor.Engine;

/// <summary>A panel or a part of one, such as a cell, as described by its file.</summary>
public sealed class Skin
{
    private readonly SkinNode _root;
    private readonly SkinLibrary _library;

    internal Skin(string name, SkinNode root, SkinLibrary library) => (Name, _root, _library) = (name, root, library);

    public string Name { get; }

    /// <summary>Builds the objects as a template outside the scene. Instantiate the template, or give it a parent to show it directly.</summary>
    /// <param name="sampleIndex">
    /// Index of the cell, if a preview fills a list with sample cells. The index chooses among variants: with <c>sample="Gold|Gems"</c>,
    /// cell 0 shows "Gold" and cell 1 "Gems".
    /// </param>
    public SceneObject Build(int sampleIndex = 0)
    {
        var root = new SkinBuilder(_library, sampleIndex).Build(_root);
        root.Name = _root.Values.Text("name", Name);
        return root;
    }
}
