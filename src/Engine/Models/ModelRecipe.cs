namespace Vantor.Engine;

/// <summary>
/// A model as an artist wrote it, ready to be placed any number of times. All its copies share their meshes and one
/// material, so that many of them are drawn in one go. Named parts are objects of their own and can move.
/// </summary>
public sealed class ModelRecipe
{
    private static Material? _material;

    internal ModelRecipe(string name, Vector3 at, Vector3 turn, Mesh? mesh, List<ModelRecipe> parts) =>
        (Name, At, Turn, Mesh, Parts) = (name, at, turn, mesh, parts);

    /// <summary>What all models are drawn with: flat colours in the main light.</summary>
    public static Material Material => _material == null ? _material = new Material(Shader.Own("Lit")) : _material;

    public string Name { get; }

    public Vector3 At { get; }

    public Vector3 Turn { get; }

    public Mesh? Mesh { get; }

    public IReadOnlyList<ModelRecipe> Parts { get; }

    public bool CastsShadow { get; internal init; } = true;

    /// <summary>The box around the model as it stands, without its movable parts' later turns.</summary>
    public Bounds Bounds
    {
        get
        {
            Bounds? all = Mesh == null ? null : Mesh.Bounds;
            foreach (var part in Parts)
            {
                var place = Matrix4x4.CreateFromQuaternion(Rotations.FromEuler(part.Turn)) * Matrix4x4.CreateTranslation(part.At);
                var bounds = part.Bounds.Transformed(place);
                all = all == null ? bounds : all.Value.With(bounds);
            }
            return all ?? default;
        }
    }

    /// <summary>A new object that looks like this.</summary>
    public SceneObject Create(Transform? parent = null)
    {
        var made = new SceneObject(Name, new Transform(), parent);
        made.Transform.LocalPosition = At;
        made.Transform.LocalEulerAngles = Turn;
        if (Mesh != null)
        {
            var renderer = made.AddComponent<MeshRenderer>();
            (renderer.Mesh, renderer.SharedMaterial, renderer.CastsShadow) = (Mesh, Material, CastsShadow);
        }
        foreach (var part in Parts)
        {
            part.Create(made.Transform);
        }
        return made;
    }
}
