using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <summary>
/// Draws a line around chosen units: those whose models are on <see cref="Layer"/>. The picture is drawn in one go while nobody
/// is chosen.
/// </summary>
public sealed class TestHighlightUnitManager : Sys_Singleton<TestHighlightUnitManager>
{
    public const int Layer = 22;

    private static readonly Color outlineColor = new(1, 0.92156863f, 0.015686275f);

    private readonly HashSet<UnitView> _chosen = [];
    private Camera? _camera;
    private Camera? additionalCamera;
    private DrawOutlinePostEffect? comp;

    public void Enable(Camera mainCamera) => _camera = mainCamera;

    public void Disable()
    {
        _chosen.Clear();
        EngineObject.Destroy(additionalCamera == null ? null : additionalCamera.Owner);
        EngineObject.Destroy(comp);
        _camera = null;
        additionalCamera = null;
        comp = null;
    }

    /// <summary>The view puts its models on the layer itself.</summary>
    public void Choose(UnitView unit, bool isChosen)
    {
        var hasChanged = isChosen ? _chosen.Add(unit) : _chosen.Remove(unit);
        if (hasChanged && _camera != null)
        {
            (comp == null ? SetupHighlightComponents(_camera) : comp).Enabled = _chosen.Count > 0;
        }
    }

    /// <summary>For the first who is chosen on a map: most visits need no second camera.</summary>
    private DrawOutlinePostEffect SetupHighlightComponents(Camera mainCamera)
    {
        additionalCamera = new SceneObject("additionalCamera", new Transform(), mainCamera.Transform).AddComponent<Camera>();
        additionalCamera.CopyFrom(mainCamera);
        additionalCamera.Enabled = false;
        additionalCamera.CullingMask = 1 << Layer;
        comp = mainCamera.AddComponent<DrawOutlinePostEffect>();
        comp.targetShader = Shader.Find("Outline");
        comp.drawOccupied = Shader.Find("Mask");
        comp.additionalCamera = additionalCamera;
        comp.outlineColor = outlineColor;
        comp.outlineWidth = 1;
        comp.iterations = 2;
        return comp;
    }
}
