namespace Vantor.Engine;

/// <summary>
/// A model as an artist wrote it, ready to be placed any number of times. All its copies share their meshes and one
/// material, so that many of them are drawn in one go. Named parts are objects of their own and can move.
/// </summary>
public sealed class ModelRecipe
{
    private static Material? _lit;

    private readonly List<ModelComponent> _components;

    internal ModelRecipe(string name, Mesh? mesh, List<ModelRecipe> parts, List<ModelComponent> components) =>
        (Name, Mesh, Parts, _components) = (name, mesh, parts, components);

    /// <summary>What nearly all models are drawn with: flat colours in the main light.</summary>
    public static Material Lit => _lit == null ? _lit = new Material(Shader.Own("Lit")) : _lit;

    public string Name { get; }

    /// <summary>Where it stands in the model that it is a part of.</summary>
    public Matrix4x4 Place { get; private set; } = Matrix4x4.Identity;

    public Mesh? Mesh { get; }

    public IReadOnlyList<ModelRecipe> Parts { get; }

    public bool CastsShadow { get; internal init; } = true;

    public Material Material { get; internal init; } = Lit;

    /// <summary>Of its copies, by name: see <see cref="Layers"/>. Empty for the usual one.</summary>
    public string Layer { get; internal init; } = "";

    /// <summary>Whether copies are switched on.</summary>
    public bool IsShown { get; internal init; } = true;

    /// <summary>The box around the model as it stands, without its movable parts' later turns.</summary>
    public Bounds Bounds
    {
        get
        {
            Bounds? all = Mesh == null ? null : Mesh.Bounds;
            foreach (var part in Parts)
            {
                var bounds = part.Bounds.Transformed(part.Place);
                all = all == null ? bounds : all.Value.With(bounds);
            }
            return all ?? default;
        }
    }

    /// <summary>The same as a part that stands elsewhere.</summary>
    internal ModelRecipe At(Matrix4x4 place)
    {
        var moved = (ModelRecipe)MemberwiseClone();
        moved.Place = place;
        return moved;
    }

    /// <summary>A new object that looks like this.</summary>
    public SceneObject Create(Transform? parent = null)
    {
        var made = Build();
        made.Transform.Enter(parent);
        return made;
    }

    /// <summary>A template outside the scene, for <see cref="SceneObject.Instantiate"/>.</summary>
    public SceneObject Build()
    {
        var made = new SceneObject(Name, new Transform(), active: true) { Layer = Math.Max(0, Layers.Number(Layer)) };
        Matrix4x4.Decompose(Place, out var scale, out var rotation, out var position);
        (made.Transform.LocalPosition, made.Transform.LocalRotation, made.Transform.LocalScale) = (position, rotation, scale);
        if (Mesh != null)
        {
            var renderer = made.AddComponent<MeshRenderer>();
            (renderer.Mesh, renderer.SharedMaterial, renderer.CastsShadow) = (Mesh, Material, CastsShadow);
        }
        foreach (var part in Parts)
        {
            made.Transform.Adopt(part.Build().Transform);
        }
        foreach (var component in _components)
        {
            component.AddTo(made);
        }
        made.SetActive(IsShown);
        return made;
    }
}
