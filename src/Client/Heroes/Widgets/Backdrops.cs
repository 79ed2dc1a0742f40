namespace Vantor.UI.Compents.Hero;

/// <summary>Loads scenes that are shown behind the controls of a screen. Their sizes are in canvas units, not in units of the world.</summary>
internal static class Backdrops
{
    private const string _bundle = "stages.vantor_ab";

    /// <summary>Loads a scene into the parent. Returns null if the file is missing.</summary>
    public static SceneObject? Show(SceneObject parent, string file)
    {
        var stage = ResourcesManager.Instance.Instantiate(new AssetInfo(_bundle, file), parent.Transform);
        if (stage != null)
        {
            stage.SetLayerRecursively(parent.Layer);
        }
        return stage;
    }
}
