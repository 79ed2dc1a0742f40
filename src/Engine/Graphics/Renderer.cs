namespace Vantor.Engine;

/// <summary>A component that cameras see.</summary>
public abstract class Renderer : Component
{
    /// <summary>The renderer's materials as others share them: a change shows on every user.</summary>
    [Saved] private Material?[] _sharedMaterials = [null];
    private readonly PropertyBlock _block = new();
    private bool _ownsMaterial;

    /// <summary>Among transparent things: layer, then order, then the material's queue, then the distance.</summary>
    public int SortingLayer;
    public int SortingOrder;
    public bool CastsShadow = true;

    /// <summary>The box around the renderer in the world.</summary>
    public abstract Bounds Bounds { get; }

    public Material?[] SharedMaterials
    {
        get => _sharedMaterials;
        set => (_sharedMaterials, _ownsMaterial) = (value, false);
    }

    public Material? SharedMaterial
    {
        get => _sharedMaterials[0];
        set => (_sharedMaterials, _ownsMaterial) = ([value], false);
    }

    /// <summary>The renderer's own copy, made at the first access and used from then on.</summary>
    public Material? Material
    {
        get
        {
            if (!_ownsMaterial && SharedMaterial != null)
            {
                SharedMaterial = new Material(SharedMaterial);
                _ownsMaterial = true;
            }
            return SharedMaterial;
        }
        set => SharedMaterial = value;
    }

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
}
