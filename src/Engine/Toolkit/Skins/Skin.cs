namespace Vantor.Engine;

/// <summary>A screen, a window or a cell as its file describes it, from which scene objects are made.</summary>
public sealed class Skin
{
    private readonly SkinNode _root;
    private readonly SkinLibrary _library;

    internal Skin(string name, SkinNode root, SkinLibrary library) => (Name, _root, _library) = (name, root, library);

    public string Name { get; }

    /// <summary>
    /// Makes the objects, as a template outside the scene: instantiate it, or give it a parent to show it itself.
    /// </summary>
    /// <param name="number">Of several sample cells, which one: it takes its own of the values "a|b|c".</param>
    public SceneObject Build(int number = 0)
    {
        var root = new SkinBuilder(_library, number).Build(_root);
        root.Name = _root.Values.Text("name", Name);
        return root;
    }
}
