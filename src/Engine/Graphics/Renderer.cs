namespace Vantor.Engine;

/// <summary>Base class of all components that cameras draw.</summary>
public abstract class Renderer : Component
{
    /// <summary>
    /// First criterion for the drawing order of transparent objects. The others are <see cref="SortingOrder"/>, the material's
    /// queue and the distance.
    /// </summary>
    public int SortingLayer;

    /// <summary>
    /// Second criterion for the drawing order of transparent objects, after <see cref="SortingLayer"/>. Lower numbers are drawn first.
    /// In the interface, it is also compared with <see cref="Canvas.SortingOrder"/>.
    /// </summary>
    public int SortingOrder;

    /// <summary>Whether the renderer casts a flat shadow on the ground. Transparent objects never do.</summary>
    public bool CastsShadow = true;

    [Saved] private Material?[] _sharedMaterials = [null];

    /// <summary>The renderer's own shader values, which take precedence over those of its materials.</summary>
    private readonly PropertyBlock _block = new();

    /// <summary>Whether the first material is the renderer's own copy.</summary>
    private bool _ownsMaterial;

    /// <summary>The renderer's data for the graphics card, and the versions of everything from which it was calculated.</summary>
    private Instance _instance;
    private InstanceVersion _instanceVersion;

    /// <summary>The latest result of <see cref="GetOwnShaderValues"/>.</summary>
    private (int BlockVersion, Shader? Shader, bool ReadsAny) _ownValuesCheck;

    /// <summary>The box that encloses the renderer in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>
    /// The materials. Other renderers may use the same materials. A <see cref="MeshRenderer"/> is drawn once with each material; other
    /// renderers only use the first.
    /// </summary>
    public Material?[] SharedMaterials
    {
        get => _sharedMaterials;
        set => SetMaterials(value, areOwn: false);
    }

    /// <summary>
    /// The first material. Other renderers may use the same material. Setting this property also removes the renderer's further materials.
    /// </summary>
    public Material? SharedMaterial
    {
        get => _sharedMaterials.Length == 0 ? null : _sharedMaterials[0];
        set => SetMaterials([value], areOwn: false);
    }

    /// <summary>
    /// The renderer's own copy of its first material. The copy is created at the first access, used from then on, and destroyed
    /// with the renderer. Setting this property sets <see cref="SharedMaterial"/>.
    /// </summary>
    public Material? Material
    {
        get
        {
            if (!_ownsMaterial && SharedMaterial != null)
            {
                SetMaterials([new Material(SharedMaterial), .. _sharedMaterials[1..]], areOwn: true);
            }
            return SharedMaterial;
        }
        set => SharedMaterial = value;
    }

    /// <summary>Index of this renderer in the list of <see cref="Renderers"/>.</summary>
    internal int Slot { get; set; }

    /// <summary>The last version of the interface's drawing order, <see cref="Display.Version"/>, that contained this renderer.</summary>
    internal int LastDisplayVersion { get; set; } = -1;

    /// <summary>Whether the renderer is drawn between elements of the interface, and not with the world.</summary>
    internal bool IsEmbedded => LastDisplayVersion == Display.Version;

    /// <summary>Copies this renderer's own values into a block.</summary>
    public void GetPropertyBlock(PropertyBlock into) => into.CopyFrom(_block);

    /// <summary>Replaces all of this renderer's own values by those of a block; null removes them.</summary>
    public void SetPropertyBlock(PropertyBlock? block)
    {
        if (block == null)
        {
            _block.Clear();
            return;
        }
        _block.CopyFrom(block);
    }

    protected override void Activated()
    {
        Renderers.Add(this);
        for (var transform = Transform; transform != null; transform = transform.Parent)
        {
            if (transform is RectTransform) // the renderer is below an element of the interface, and is drawn with it
            {
                Display.MarkChanged();
                return;
            }
        }
    }

    protected override void Deactivated()
    {
        Renderers.Remove(this);
        if (IsEmbedded)
        {
            Display.MarkChanged();
        }
    }

    protected override void Destroyed()
    {
        if (_ownsMaterial)
        {
            DestroyNow(SharedMaterial);
        }
    }

    /// <summary>Adds the renderer's meshes to the list of what the camera draws. Called if the camera may see the renderer.</summary>
    internal abstract void Collect(DrawList list, Camera camera);

    /// <summary>Returns the renderer's data for the graphics card. It is cached until something in it changes.</summary>
    internal ref readonly Instance InstanceFor(Material material, Shader shader)
    {
        var version = new InstanceVersion(Transform.Version, _block.Version, material.Version, Shader.Globals.Version, material, shader);
        if (version != _instanceVersion)
        {
            _instanceVersion = version;
            _instance = CreateInstance(material, shader);
        }
        return ref _instance;
    }

    /// <summary>Returns the data with which the renderer's mesh is drawn. An instance is a copy of a mesh.</summary>
    internal Instance CreateInstance(Material material, Shader shader)
    {
        var copy = default(Instance);
        copy.Place(Transform.ToWorld);
        // Renderers with the same mesh and material are drawn together, as copies. A shader can read two values that differ between them.
        var valuesPerCopy = shader.Source.PerCopyValues;
        copy.ShaderValue0 = valuesPerCopy.Count > 0 ? Resolve(valuesPerCopy[0], material) : default;
        copy.ShaderValue1 = valuesPerCopy.Count > 1 ? Resolve(valuesPerCopy[1], material) : default;
        return copy;
    }

    /// <summary>
    /// Returns the shader values that were set only for this renderer. They require a draw call of their own. Returns null if the shader reads none of
    /// them, or only those that <see cref="Instance"/> contains.
    /// </summary>
    internal ShaderValues? GetOwnShaderValues(Shader shader)
    {
        if (_ownValuesCheck.BlockVersion != _block.Version || !ReferenceEquals(_ownValuesCheck.Shader, shader))
        {
            _ownValuesCheck = (_block.Version, shader, shader.Source.ReadsAnyOf(_block));
        }
        return _ownValuesCheck.ReadsAny ? _block : null;
    }

    /// <summary>Returns the renderer's own value or, in this order, that of the material, the global one or the shader's initial one.</summary>
    private Vector4 Resolve(in ShaderSource.Value value, Material material) =>
        _block.TryGet(value.Id, out var entry) || material.TryGet(value.Id, out entry) || Shader.Globals.TryGet(value.Id, out entry)
            ? entry.Vector
            : value.InitialValue;

    private void SetMaterials(Material?[] materials, bool areOwn)
    {
        if (_ownsMaterial)
        {
            Destroy(SharedMaterial);
        }
        (_sharedMaterials, _ownsMaterial) = (materials, areOwn);
    }

    private readonly record struct InstanceVersion(int Transform, int Block, int MaterialValues, int Globals, Material? Material, Shader? Shader);
}
