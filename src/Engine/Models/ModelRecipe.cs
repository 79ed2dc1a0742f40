namespace Vantor.Engine;

/// <summary>A model or a movable part of it, as described in its file. All objects that are created from it share meshes and materials.</summary>
public sealed class ModelRecipe
{
    private static Material? _defaultMaterial;

    private readonly List<ModelComponent> _components;

    internal ModelRecipe(string name, Mesh? mesh, List<ModelRecipe> parts, List<ModelComponent> components) =>
        (Name, Mesh, Parts, _components) = (name, mesh, parts, components);

    /// <summary>The material of nearly all models: flat colours in the main light.</summary>
    public static Material DefaultMaterial => _defaultMaterial == null ? _defaultMaterial = new Material(Shader.GetBuiltIn("Lit")) : _defaultMaterial;

    public string Name { get; }

    /// <summary>Position, rotation and scale of this part in the model to which it belongs.</summary>
    public Matrix4x4 Place { get; private set; } = Matrix4x4.Identity;

    public Mesh? Mesh { get; }

    /// <summary>The parts that can move on their own. Each becomes an object below the model's object.</summary>
    public IReadOnlyList<ModelRecipe> Parts { get; }

    public bool CastsShadow { get; internal init; } = true;

    public Material Material { get; internal init; } = DefaultMaterial;

    /// <summary>Name of the layer of the created objects, see <see cref="Layers"/>. Empty for the default layer.</summary>
    public string Layer { get; internal init; } = "";

    /// <summary>Whether created objects are active.</summary>
    public bool IsShown { get; internal init; } = true;

    /// <summary>The box that encloses the model, with its movable parts in their initial places.</summary>
    public Bounds Bounds
    {
        get
        {
            Bounds? total = Mesh == null ? null : Mesh.Bounds;
            foreach (var part in Parts)
            {
                var bounds = part.Bounds.Transformed(part.Place);
                total = total == null ? bounds : total.Value.With(bounds);
            }
            return total ?? default;
        }
    }

    /// <summary>Returns a copy of this part at another place.</summary>
    internal ModelRecipe At(Matrix4x4 place)
    {
        var moved = (ModelRecipe)MemberwiseClone();
        moved.Place = place;
        return moved;
    }

    /// <summary>Creates an object with this model in the scene.</summary>
    public SceneObject Create(Transform? parent = null)
    {
        var model = Build();
        model.Transform.AddToScene(parent);
        return model;
    }

    /// <summary>Creates an object outside of the scene, as a template for <see cref="SceneObject.Instantiate"/>.</summary>
    public SceneObject Build()
    {
        var model = new SceneObject(Name, new Transform(), active: true) { Layer = Math.Max(0, Layers.Number(Layer)) };
        Matrix4x4.Decompose(Place, out var scale, out var rotation, out var position);
        (model.Transform.LocalPosition, model.Transform.LocalRotation, model.Transform.LocalScale) = (position, rotation, scale);
        if (Mesh != null)
        {
            var renderer = model.AddComponent<MeshRenderer>();
            (renderer.Mesh, renderer.SharedMaterial, renderer.CastsShadow) = (Mesh, Material, CastsShadow);
        }
        foreach (var part in Parts)
        {
            model.Transform.AddChild(part.Build().Transform);
        }
        foreach (var component in _components)
        {
            component.AddTo(model);
        }
        model.SetActive(IsShown);
        return model;
    }
}
