namespace Vantor.Render;

/// <summary>
/// The look of figures, such as heroes and monsters. On screens, they have an ink outline and a soft shadow on the ground. In a battle, the outline has
/// the colour of the figure's side.
/// </summary>
public static class FigureLook
{
    private static readonly AssetInfo _shade = new("ui_share_effect.vantor_ab", "Shade.prefab");

    private static Material? _ink; // the outline outside of battles
    private static Material? _contour; // the outline in a battle
    private static Material? _unhidden; // the part of a figure that is visible through buildings

    private static Material Ink => _ink == null ? _ink = new Material(Shader.Find("Ink")!) : _ink;

    private static Material Contour => _contour == null ? _contour = new Material(Shader.Find("Contour")!) : _contour;

    private static Material Unhidden => _unhidden == null ? _unhidden = new Material(Shader.Find("Unhidden")!) : _unhidden;

    /// <summary>Creates a figure as a child of a scene object, with outline and shadow. Returns null if the asset doesn't exist.</summary>
    public static SceneObject? Put(AssetInfo asset, Transform parent, float yaw = 0, float size = 1)
    {
        var figure = ResourcesManager.Instance.Instantiate(asset, parent);
        if (figure != null)
        {
            figure.SetLayerRecursively(parent.Owner.Layer);
            figure.Transform.LocalEulerAngles = new Vector3(0, yaw, 0);
            figure.Transform.LocalScale = new Vector3(size);
            AddInk(figure);
            AddShade(figure.Transform);
        }
        return figure;
    }

    /// <summary>Removes a figure. Hides it first, since a destroyed object is still drawn in the current frame.</summary>
    public static void Remove(SceneObject figure)
    {
        figure.SetActive(false);
        ResourcesManager.Instance.Destroy(figure);
    }

    /// <summary>Adds the ink outline to a figure outside of battles.</summary>
    public static void AddInk(SceneObject figure) => AddOutline(figure, Ink);

    /// <summary>
    /// Adds the outline for a battle, in the colour of the figure's side, and makes the figure visible through buildings.
    /// A pooled figure keeps both until <see cref="AddInk"/> replaces them.
    /// </summary>
    public static void AddContour(SceneObject figure) => AddOutline(figure, Contour, behindBuildings: Unhidden);

    /// <summary>Adds a soft shadow on the ground below an object.</summary>
    public static void AddShade(Transform parent)
    {
        const float heightInPrefab = 0.05f;
        const float heightAboveGround = 0.02f; // above the ground, so that it isn't hidden
        var shade = ResourcesManager.Instance.Instantiate(_shade, parent);
        if (shade != null)
        {
            shade.SetLayerRecursively(parent.Owner.Layer);
            shade.Transform.LocalPosition = new Vector3(0, heightAboveGround - heightInPrefab, 0);
        }
    }

    /// <param name="behindBuildings">The material that shows the figure through buildings; null if buildings hide it.</param>
    private static void AddOutline(SceneObject figure, Material outline, Material? behindBuildings = null)
    {
        foreach (var renderer in figure.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
        {
            var present = renderer.SharedMaterials;
            var ownMaterial = renderer.SharedMaterial;
            // Replaces an earlier outline. Parts with several materials of their own get none.
            if (ownMaterial != null && (present.Length == 1 || present[^1] == _ink || present[^1] == _contour))
            {
                // Arms and legs cast no shadow. Buildings always hide them.
                renderer.SharedMaterials = behindBuildings != null && renderer.CastsShadow ? [ownMaterial, behindBuildings, outline] : [ownMaterial, outline];
            }
        }
    }
}
