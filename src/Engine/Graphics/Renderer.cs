namespace Vantor.Engine;

/// <summary>A component that cameras see.</summary>
public abstract class Renderer : Component
{
    /// <summary>Among transparent things: layer, then order, then the material's queue, then the distance.</summary>
    public int SortingLayer;
    public int SortingOrder;

    /// <summary>Solid things only: a flat shadow on the ground.</summary>
    public bool CastsShadow = true;

    [Saved] private Material?[] _sharedMaterials = [null];
    private readonly PropertyBlock _block = new();
    private bool _ownsMaterial;

    private Instance _instance;
    private InstanceVersion _instanceVersion;
    private (int Block, Shader? Shader, bool IsRead) _blockUse;

    /// <summary>The box around the renderer in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>As others share them: a change shows on every user. Each material draws the whole thing, one after the other.</summary>
    public Material?[] SharedMaterials
    {
        get => _sharedMaterials;
        set => SetMaterials(value, areOwn: false);
    }

    public Material? SharedMaterial
    {
        get => _sharedMaterials.Length == 0 ? null : _sharedMaterials[0];
        set => SetMaterials([value], areOwn: false);
    }

    /// <summary>The renderer's own copy, made at the first access and used from then on. It goes with the renderer.</summary>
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

    /// <summary>Where this renderer stands in <see cref="Renderers"/>.</summary>
    internal int Slot { get; set; }

    /// <summary>The version of the <see cref="Display"/> in which this stands. Such a thing is drawn between the interface's elements, not with the world.</summary>
    internal int EmbeddedIn { get; set; } = -1;

    /// <summary>Copies this renderer's own values into a block.</summary>
    public void GetPropertyBlock(PropertyBlock into) => into.CopyFrom(_block);

    /// <summary>Takes over a block's values in place of all earlier ones; null for none.</summary>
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
        for (var place = Transform; place != null; place = place.Parent)
        {
            if (place is RectTransform)
            {
                Display.MarkChanged();
                return;
            }
        }
    }

    protected override void Deactivated()
    {
        Renderers.Remove(this);
        if (EmbeddedIn == Display.Version)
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

    /// <summary>Adds what there is to draw for a camera that may see it.</summary>
    internal abstract void Collect(DrawList list, Camera camera);

    /// <summary>This renderer's place and copy-by-copy values, kept until something in them changes.</summary>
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

    internal Instance CreateInstance(Material material, Shader shader)
    {
        var instance = default(Instance);
        instance.Place(Transform.ToWorld);
        var each = shader.Source.Each;
        instance.Each0 = each.Count > 0 ? Resolve(each[0], material) : default;
        instance.Each1 = each.Count > 1 ? Resolve(each[1], material) : default;
        return instance;
    }

    /// <summary>The renderer's own values, if the shader reads any of them other than copy by copy; then it needs a call of its own.</summary>
    internal ShaderValues? BlockFor(Shader shader)
    {
        if (_blockUse.Block != _block.Version || !ReferenceEquals(_blockUse.Shader, shader))
        {
            _blockUse = (_block.Version, shader, shader.Source.ReadsAnyOf(_block));
        }
        return _blockUse.IsRead ? _block : null;
    }

    private Vector4 Resolve(in ShaderSource.Value value, Material material) =>
        _block.TryGet(value.Id, out var entry) || material.TryGet(value.Id, out entry) || Shader.Globals.TryGet(value.Id, out entry)
            ? entry.Vector
            : value.Start;

    private void SetMaterials(Material?[] materials, bool areOwn)
    {
        if (_ownsMaterial)
        {
            Destroy(SharedMaterial);
        }
        (_sharedMaterials, _ownsMaterial) = (materials, areOwn);
    }

    private readonly record struct InstanceVersion(int Place, int Block, int Values, int Globals, Material? Material, Shader? Shader);
}
