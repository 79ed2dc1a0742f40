using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <summary>
/// Draws outlines around units of the world map. Despite its name, this class isn't only for tests. So far, no unit has an outline, because nothing calls
/// <see cref="UnitView.SetHighlightState"/>.
/// </summary>
public sealed class TestHighlightUnitManager : Sys_Singleton<TestHighlightUnitManager>
{
    /// <summary>The render layer for the models of outlined units.</summary>
    public const int Layer = 22;

    private static readonly Color outlineColor = new(1, 0.92156863f, 0.015686275f);

    private readonly HashSet<UnitView> _outlinedUnits = [];
    private Camera? _camera;

    /// <summary>The second camera. It draws only the units on <see cref="Layer"/>, so that the effect finds their outlines.</summary>
    private Camera? additionalCamera;

    /// <summary>The effect on the main camera that draws the outlines; null until a unit gets an outline.</summary>
    private DrawOutlinePostEffect? comp;

    /// <summary>Has to be called when the player enters a map, before a unit gets an outline.</summary>
    public void Enable(Camera mainCamera) => _camera = mainCamera;

    /// <summary>Removes all outlines. Called when the player leaves a map.</summary>
    public void Disable()
    {
        _outlinedUnits.Clear();
        EngineObject.Destroy(additionalCamera == null ? null : additionalCamera.Owner);
        EngineObject.Destroy(comp);
        _camera = null;
        additionalCamera = null;
        comp = null;
    }

    /// <summary>Adds or removes the outline of a unit. The caller has to move the unit's models to <see cref="Layer"/>.</summary>
    public void SetOutlined(UnitView unit, bool isOutlined)
    {
        var hasChanged = isOutlined ? _outlinedUnits.Add(unit) : _outlinedUnits.Remove(unit);
        if (hasChanged && _camera != null)
        {
            (comp == null ? SetupHighlightComponents(_camera) : comp).Enabled = _outlinedUnits.Count > 0;
        }
    }

    /// <summary>Creates the second camera and the effect.</summary>
    private DrawOutlinePostEffect SetupHighlightComponents(Camera mainCamera)
    {
        additionalCamera = new SceneObject("additionalCamera", new Transform(), mainCamera.Transform).AddComponent<Camera>();
        additionalCamera.CopyFrom(mainCamera);
        additionalCamera.Enabled = false; // only draws when the effect calls it
        additionalCamera.CullingMask = 1 << Layer;
        comp = mainCamera.AddComponent<DrawOutlinePostEffect>();
        comp.targetShader = Shader.Find("Outline");
        comp.drawOccupied = Shader.Find("Mask"); // draws the outlined units for the second camera
        comp.additionalCamera = additionalCamera;
        comp.outlineColor = outlineColor;
        comp.outlineWidth = 1;
        comp.iterations = 2;
        return comp;
    }
}
