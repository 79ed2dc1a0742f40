namespace Vantor.Render;

/// <summary>
/// One hand draws all figures: an ink line around them, and a soft shadow where they stand. In a fight the line has the colour of
/// their side instead.
/// </summary>
public static class FigureLook
{
    private static readonly AssetInfo _shade = new("ui_share_effect.vantor_ab", "Shade.prefab");

    private static Material? _ink;
    private static Material? _contour;
    private static Material? _unhidden;

    private static Material Ink => _ink == null ? _ink = new Material(Shader.Find("Ink")!) : _ink;

    private static Material Contour => _contour == null ? _contour = new Material(Shader.Find("Contour")!) : _contour;

    private static Material Unhidden => _unhidden == null ? _unhidden = new Material(Shader.Find("Unhidden")!) : _unhidden;

    /// <summary>Puts somebody on a stage, with line and shadow. Null for an asset that isn't there.</summary>
    public static SceneObject? Put(AssetInfo asset, Transform place, float yaw = 0, float size = 1)
    {
        var figure = ResourcesManager.Instance.Instantiate(asset, place, false);
        if (figure != null)
        {
            figure.SetLayerRecursively(place.Owner.Layer);
            figure.Transform.LocalEulerAngles = new Vector3(0, yaw, 0);
            figure.Transform.LocalScale = new Vector3(size);
            AddInk(figure);
            AddShade(figure.Transform);
        }
        return figure;
    }

    /// <summary>Takes somebody off his stage at once: what is destroyed lives on until the frame has been drawn.</summary>
    public static void Remove(SceneObject figure)
    {
        figure.SetActive(false);
        ResourcesManager.Instance.Destroy(figure);
    }

    /// <summary>For figures before the interface and on stages.</summary>
    public static void AddInk(SceneObject figure) => AddLine(figure, static own => [own, Ink], static own => [own, Ink]);

    /// <summary>For a fight: the line in the colour of his side, and his shape through buildings in front of him. It stays on a figure that goes back to its pool.</summary>
    public static void AddContour(SceneObject figure) =>
        AddLine(figure, static own => [own, Unhidden, Contour], static own => [own, Contour]); // arms and legs needn't be seen through walls

    /// <summary>Lies where a figure stands, and stays there for the next.</summary>
    public static void AddShade(Transform place)
    {
        const float drawnAt = 0.05f;
        const float above = 0.02f; // the ground
        var shade = ResourcesManager.Instance.Instantiate(_shade, place, false);
        if (shade != null)
        {
            shade.SetLayerRecursively(place.Owner.Layer);
            shade.Transform.LocalPosition = new Vector3(0, above - drawnAt, 0);
        }
    }

    /// <param name="body">What throws a shadow; arms and legs don't.</param>
    private static void AddLine(SceneObject figure, Func<Material, Material[]> body, Func<Material, Material[]> limb)
    {
        foreach (var renderer in figure.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
        {
            var present = renderer.SharedMaterials;
            var own = renderer.SharedMaterial;
            if (own != null && (present.Length == 1 || present[^1] == _ink || present[^1] == _contour))
            {
                renderer.SharedMaterials = renderer.CastsShadow ? body(own) : limb(own);
            }
        }
    }
}
