namespace Vantor.Render;

/// <summary>The look of heroes and monsters: their outlines and shadows.</summary>
public static class HeroLook
{
    private static readonly AssetInfo _shadow = new("ui_share_effect.vantor_ab", "Shade.prefab");

    private static Material? _ink; // the outline outside of battles
    private static Material? _contour; // the outline in a battle
    private static Material? _unhidden; // the part of a model that is visible through buildings

    private static Material Ink => _ink == null ? _ink = new Material(Shader.Find("Ink")!) : _ink;

    private static Material Contour => _contour == null ? _contour = new Material(Shader.Find("Contour")!) : _contour;

    private static Material Unhidden => _unhidden == null ? _unhidden = new Material(Shader.Find("Unhidden")!) : _unhidden;

    /// <summary>Creates a model as a child of a scene object, with outline and shadow. Returns null if the asset doesn't exist.</summary>
    public static SceneObject? Put(AssetInfo asset, Transform parent, float yaw = 0, float size = 1)
    {
        var model = ResourcesManager.Instance.Instantiate(asset, parent);
        if (model != null)
        {
            model.SetLayerRecursively(parent.Owner.Layer);
            model.Transform.LocalEulerAngles = new Vector3(0, yaw, 0);
            model.Transform.LocalScale = new Vector3(size);
            AddInk(model);
            AddShadow(model.Transform);
        }
        return model;
    }

    /// <summary>Removes a model. Hides it first, since a destroyed object is still drawn in the current frame.</summary>
    public static void RemoveModel(SceneObject model)
    {
        model.SetActive(false);
        ResourcesManager.Instance.Destroy(model);
    }

    /// <summary>Adds the ink outline to a model outside of battles.</summary>
    public static void AddInk(SceneObject model) => AddOutline(model, Ink);

    /// <summary>
    /// Adds the outline for a battle, in the colour of the model's side, and makes the model visible through buildings.
    /// A pooled model keeps both until <see cref="AddInk"/> replaces them.
    /// </summary>
    public static void AddContour(SceneObject model) => AddOutline(model, Contour, behindBuildings: Unhidden);

    /// <summary>Adds a soft shadow on the ground below an object.</summary>
    public static void AddShadow(Transform parent)
    {
        const float heightInPrefab = 0.05f;
        const float heightAboveGround = 0.02f; // above the ground, so that it isn't hidden
        var shadow = ResourcesManager.Instance.Instantiate(_shadow, parent);
        if (shadow != null)
        {
            shadow.SetLayerRecursively(parent.Owner.Layer);
            shadow.Transform.LocalPosition = new Vector3(0, heightAboveGround - heightInPrefab, 0);
        }
    }

    /// <param name="behindBuildings">The material that shows the model through buildings; null if buildings hide it.</param>
    private static void AddOutline(SceneObject model, Material outline, Material? behindBuildings = null)
    {
        foreach (var renderer in model.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
        {
            var present = renderer.SharedMaterials;
            var ownMaterial = renderer.SharedMaterial;
            // Replaces an earlier outline. Parts with several materials of their own get none.
            if (ownMaterial != null && (present.Length == 1 || present[^1] == _ink || present[^1] == _contour))
            {
                // Parts without a shadow, such as arms and legs, stay hidden behind buildings.
                renderer.SharedMaterials = behindBuildings != null && renderer.CastsShadow ? [ownMaterial, behindBuildings, outline] : [ownMaterial, outline];
            }
        }
    }
}
