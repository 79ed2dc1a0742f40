namespace Vantor.UI.Compents.Hero;

/// <summary>Scenes that stand behind the controls of a screen, made in units of the interface.</summary>
internal static class Stages
{
    private const string _bundle = "stages.vantor_ab";

    public static SceneObject? Show(SceneObject place, string file)
    {
        var stage = ResourcesManager.Instance.Instantiate(new AssetInfo(_bundle, file), place.Transform, false);
        if (stage != null)
        {
            stage.SetLayerRecursively(place.Layer);
        }
        return stage;
    }
}
