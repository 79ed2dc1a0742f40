using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>
/// Everything that one camera draws, in drawing order. Solid objects come first, grouped so that the copies of a mesh are drawn in one call. Their flat
/// shadows follow, then transparent objects by sorting layer, order, queue and distance.
/// </summary>
internal sealed class DrawList
{
    private static readonly Comparison<DrawItem> _backToFront = static (one, other) => one.Place.CompareTo(other.Place);

    private readonly List<DrawItem> _solid = [];
    private readonly List<DrawItem> _shadows = [];
    private readonly List<DrawItem> _transparent = [];

    /// <summary>One <see cref="Instance"/> for each copy of a mesh, in the order in which the copies were added.</summary>
    private readonly List<Instance> _unsortedCopies = [];

    /// <summary>Used only while solid items are sorted: the <see cref="DrawItem.SolidKey"/> of each item, and its index.</summary>
    private ulong[] _keys = [];
    private int[] _order = [];

    /// <summary>The camera's position and direction.</summary>
    private Vector3 _eye;
    private Vector3 _forward;

    /// <summary>Shader that draws all solid objects instead of their own shaders; null for none. With such a shader, transparent objects aren't drawn.</summary>
    public Shader? Replacement { get; private set; }

    /// <summary>Material that draws the shadows; null for no shadows.</summary>
    public Material? Shadow { get; private set; }

    /// <summary>The part of the world that the camera can see.</summary>
    public Frustum Frustum { get; private set; }

    /// <summary>All draw calls: first the solid objects, then the shadows, then the transparent objects.</summary>
    public List<DrawCall> Calls { get; } = [];

    public int SolidCallCount { get; private set; }

    public int ShadowCallCount { get; private set; }

    /// <summary>One <see cref="Instance"/> for each copy of a mesh, in the order of <see cref="Calls"/>.</summary>
    public List<Instance> Copies { get; } = [];

    /// <summary>Empties the list and prepares it for a camera.</summary>
    public void Begin(Camera camera, Material? shadow = null, Shader? replacement = null)
    {
        (Shadow, Replacement) = (shadow, replacement);
        (_eye, _forward) = (camera.Transform.Position, camera.Transform.Forward);
        Frustum = new Frustum(camera.WorldToCamera * camera.ProjectionMatrix);
        _solid.Clear();
        _shadows.Clear();
        _transparent.Clear();
        _unsortedCopies.Clear();
        Calls.Clear();
        Copies.Clear();
    }

    /// <summary>Adds a mesh at its renderer's position, and its shadow if it casts one.</summary>
    public void Add(Renderer renderer, Mesh mesh, Material material)
    {
        ref readonly var copy = ref renderer.InstanceFor(material, ShaderOf(material));
        // Shaders that draw outlines (IsShell) need a mesh with connected faces.
        var item = Prepare(renderer, material.Shader.Source.IsShell ? mesh.Shell : mesh, material, new ReadOnlySpan<Instance>(in copy));
        if (material.RenderQueue >= ShaderSource.FirstTransparent)
        {
            AddTransparent(ref item, renderer, renderer.Bounds.Center);
            return;
        }
        _solid.Add(item);
        if (renderer.CastsShadow && Shadow != null && ReferenceEquals(material, renderer.SharedMaterial)) // only the first material casts a shadow
        {
            var shadow = renderer.CreateInstance(Shadow, Shadow.Shader);
            _shadows.Add(Prepare(renderer, mesh.ShadowMesh, Shadow, new ReadOnlySpan<Instance>(in shadow)));
        }
    }

    /// <summary>Adds copies of a mesh that the renderer has placed itself. They count as one item in the drawing order.</summary>
    public void Add(Renderer renderer, Mesh mesh, Material material, ReadOnlySpan<Instance> copies)
    {
        if (copies.IsEmpty)
        {
            return;
        }
        var item = Prepare(renderer, mesh, material, copies);
        if (material.RenderQueue >= ShaderSource.FirstTransparent)
        {
            AddTransparent(ref item, renderer, renderer.Bounds.Center);
            return;
        }
        _solid.Add(item);
        if (renderer.CastsShadow && Shadow != null)
        {
            AddShadows(renderer, mesh, copies);
        }
    }

    /// <summary>Sorts all items and creates the draw calls.</summary>
    public void End()
    {
        AddSolidCalls(_solid);
        SolidCallCount = Calls.Count;
        AddSolidCalls(_shadows);
        ShadowCallCount = Calls.Count - SolidCallCount;
        var transparent = CollectionsMarshal.AsSpan(_transparent);
        transparent.Sort(_backToFront);
        for (var i = 0; i < transparent.Length; i++)
        {
            AddCall(ref transparent[i], canExtendLast: Calls.Count > SolidCallCount + ShadowCallCount);
        }
    }

    private Shader ShaderOf(Material material) => Replacement == null ? material.Shader : Replacement;

    /// <summary>Stores the copies, and returns a new item for them.</summary>
    private DrawItem Prepare(Renderer renderer, Mesh mesh, Material material, ReadOnlySpan<Instance> copies)
    {
        var first = _unsortedCopies.Count;
        _unsortedCopies.AddRange(copies);
        return new DrawItem
        {
            Mesh = mesh,
            Material = material,
            OwnShaderValues = renderer.GetOwnShaderValues(ShaderOf(material)),
            IsMirrored = copies[0].IsMirrored,
            First = first,
            Count = copies.Length,
        };
    }

    private void AddTransparent(ref DrawItem item, Renderer renderer, Vector3 middle)
    {
        if (Replacement != null)
        {
            return; // replacement shaders draw masks and shadow maps, which only show solid objects
        }
        var queue = item.Material.RenderQueue;
        var shader = item.Material.Shader.Source;
        var canDrawInAnyOrder = shader.WritesDepth || shader.IsUnsorted;
        var mesh = canDrawInAnyOrder ? item.Mesh.Id : 0; // with the id, all copies of a mesh are drawn together
        item.Place = new SortingPlace(renderer.SortingLayer, renderer.SortingOrder, queue, mesh, DistanceTo(middle), renderer.Id);
        _transparent.Add(item);
    }

    /// <summary>Adds the flat shadows of all copies.</summary>
    private void AddShadows(Renderer renderer, Mesh mesh, ReadOnlySpan<Instance> copies)
    {
        var shadow = renderer.CreateInstance(Shadow!, Shadow!.Shader);
        var item = Prepare(renderer, mesh.ShadowMesh, Shadow, copies);
        foreach (ref var copy in CollectionsMarshal.AsSpan(_unsortedCopies).Slice(item.First, item.Count))
        {
            // Replaces the values for the object's shader by those for the shadow's shader, such as the height of the ground.
            (copy.ShaderValue0, copy.ShaderValue1) = (shadow.ShaderValue0, shadow.ShaderValue1);
        }
        _shadows.Add(item);
    }

    private float DistanceTo(Vector3 point) => Vector3.Dot(point - _eye, _forward);

    /// <summary>Adds the calls for solid objects or their shadows. Equal meshes with equal materials come together.</summary>
    private void AddSolidCalls(List<DrawItem> list)
    {
        var items = CollectionsMarshal.AsSpan(list);
        if (_keys.Length < items.Length)
        {
            Array.Resize(ref _keys, items.Length * 2);
            Array.Resize(ref _order, items.Length * 2);
        }
        for (var i = 0; i < items.Length; i++)
        {
            (_keys[i], _order[i]) = (items[i].SolidKey, i);
        }
        Array.Sort(_keys, _order, 0, items.Length);
        for (var i = 0; i < items.Length; i++)
        {
            AddCall(ref items[_order[i]], canExtendLast: i > 0);
        }
    }

    /// <summary>Adds the item's copies to the end of the drawing order.</summary>
    private void AddCall(ref DrawItem item, bool canExtendLast)
    {
        var call = new DrawCall(item.Mesh, item.Material, item.OwnShaderValues, Copies.Count, item.Count, item.IsMirrored);
        Copies.AddRange(CollectionsMarshal.AsSpan(_unsortedCopies).Slice(item.First, item.Count));
        if (canExtendLast)
        {
            ref var last = ref CollectionsMarshal.AsSpan(Calls)[^1];
            if (ReferenceEquals(last.Mesh, call.Mesh) && call.LooksLike(last))
            {
                last = last with { Count = last.Count + call.Count };
                return;
            }
        }
        Calls.Add(call);
    }
}
