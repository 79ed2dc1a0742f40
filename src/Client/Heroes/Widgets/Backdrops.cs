namespace Vantor.UI.Compents.Hero;

/// <summary>Loads backdrops: scenes behind the controls of a screen. Their sizes are in canvas units, not in units of the world.</summary>
internal static class Backdrops
{
    private const string _bundle = "stages.vantor_ab";

    /// <summary>Loads a backdrop into the parent. Returns null if the file is missing.</summary>
    public static SceneObject? Show(SceneObject parent, string file)
    {
        var backdrop = ResourcesManager.Instance.Instantiate(new AssetInfo(_bundle, file), parent.Transform);
        if (backdrop != null)
        {
            backdrop.SetLayerRecursively(parent.Layer);
        }
        return backdrop;
    }
}
