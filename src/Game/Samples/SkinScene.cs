using System.Collections;
using Vantor.ABManager;
using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>
/// Shows skins, the files that describe panels, as the player will see them. If a skin has an element named "GO_Figure", a hero stands there.
/// </summary>
internal sealed class SkinScene
{
    public const string SceneName = "skins";

    private readonly Camera _camera;

    /// <summary>The island behind the skins. Also gives the scene its light, and makes the models of the hero.</summary>
    private readonly SampleIsland _island = new();

    public SkinScene(string[] skins)
    {
        _camera = new SceneObject("UICamera") { Layer = Layers.Number("UI") }.AddComponent<Camera>();
        (_camera.Depth, _camera.Clear, _camera.CullingMask) = (10, CameraClear.Depth, Layers.Mask("UI"));
        (_camera.FieldOfView, _camera.Far) = (15, 200); // a canvas always lies 100 in front of its camera
        _camera.Transform.Position = new Vector3(0, 0, -1000);
        var canvas = new SceneObject("Canvas", new RectTransform()).AddComponent<Canvas>();
        (canvas.Camera, canvas.ScaleFactor) = (_camera, MathF.Min(Screen.Width / 1280, Screen.Height / 720));
        canvas.StartRoutine(Show(skins, canvas.Transform));
    }

    private IEnumerator Show(string[] skins, Transform canvas)
    {
        yield return AssetBundleLoader.GetInstance().InitAssetBundleLoader();
        PrefabReader.GetInstance().ShowsSampleContent = true; // sample texts and list cells, because no code fills the skins
        foreach (var skin in skins)
        {
            var skinObject = PrefabReader.GetInstance().Build(skin);
            skinObject.Transform.SetParent(canvas, keepWorld: false);
            foreach (var element in skinObject.GetComponentsInChildren<RectTransform>())
            {
                if (element.Owner.Name == "GO_Figure")
                {
                    AddFigure(element);
                }
            }
        }
    }

    private void AddFigure(RectTransform parent)
    {
        foreach (var model in new[] { "pedestal", "knight" })
        {
            var part = _island.Add(model, x: 0, z: 0, yaw: 0, "#F04F43");
            part.Transform.SetParent(parent, keepWorld: false);
            part.SetLayerRecursively(_camera.Owner.Layer);
            part.Transform.LocalPosition = new Vector3(0, -95, 0);
            part.Transform.LocalScale = new Vector3(68);
            part.Transform.LocalEulerAngles = new Vector3(14, 172, 0);
        }
    }
}
