namespace Vantor.Engine;

/// <summary>
/// Position, rotation and scale of an object, relative to its parent. The world is left-handed: x right, y up, z forward. Angles
/// are in degrees (x pitch, y yaw, z roll). Roll is applied first, then pitch, then yaw.
/// </summary>
public class Transform : Component
{
    [Saved] private Vector3 _localPosition;
    [Saved] private Quaternion _localRotation = Quaternion.Identity;
    [Saved] private Vector3 _localScale = Vector3.One;

    private readonly List<Transform> _children = [];
    private Transform? _parent;
    private Matrix4x4 _toWorld = Matrix4x4.Identity;

    /// <summary>Whether the cached world matrix is outdated. If it is, those of all descendants are outdated, too.</summary>
    private bool _isStale = true;

    /// <summary>
    /// A number that changes when the object may have moved, turned or changed its size in the world. If you store this number to compare it later,
    /// also read <see cref="ToWorld"/>. Otherwise, the next movement of the parent may not change the number.
    /// </summary>
    public int Version { get; private set; }

    public Transform? Parent => _parent;

    public int ChildCount => _children.Count;

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            NotifyParent();
        }
    }

    public virtual Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            _localPosition = value;
            MarkMoved();
        }
    }

    /// <summary>
    /// Position relative to the parent or, for an interface element, to its anchors. To put an object back later, store this position: it stays right when
    /// the parent's size changes.
    /// </summary>
    public virtual Vector3 AnchoredLocalPosition { get => LocalPosition; set => LocalPosition = value; }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            _localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            _localScale = value;
            MarkMoved();
        }
    }

    /// <summary>Rotation relative to the parent, as pitch (x), yaw (y) and roll (z) in degrees.</summary>
    public Vector3 LocalEulerAngles
    {
        get => Rotations.ToEuler(_localRotation);
        set => LocalRotation = Rotations.FromEuler(value);
    }

    /// <summary>Position in the world.</summary>
    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = _parent == null ? value : _parent.InverseTransformPoint(value);
    }

    /// <summary>Rotation in the world.</summary>
    public Quaternion Rotation
    {
        get => _parent == null ? _localRotation : Quaternion.Normalize(_parent.Rotation * _localRotation);
        set => LocalRotation = _parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(_parent.Rotation) * value);
    }

    /// <summary>Rotation in the world, as pitch (x), yaw (y) and roll (z) in degrees.</summary>
    public Vector3 EulerAngles
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.FromEuler(value);
    }

    /// <summary>Scale in the world. It isn't exact if a rotated object has an unevenly scaled ancestor.</summary>
    public Vector3 WorldScale => _parent == null ? _localScale : _parent.WorldScale * _localScale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Matrix that converts local positions to world positions, for row vectors.</summary>
    public Matrix4x4 ToWorld
    {
        get
        {
            if (_isStale)
            {
                var local = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
                local.Translation = LocalPosition;
                _toWorld = _parent == null ? local : local * _parent.ToWorld;
                _isStale = false;
            }
            return _toWorld;
        }
    }

    /// <summary>Matrix that converts world positions to local positions. If a scale of the object or an ancestor is 0, every result is zero.</summary>
    public Matrix4x4 ToLocal => Matrix4x4.Invert(ToWorld, out var inverse) ? inverse : default;

    /// <summary>Whether the object and its descendants are in the scene. Only valid for a root object.</summary>
    internal bool IsInScene { get; set; }

    internal Transform Root => _parent == null ? this : _parent.Root;

    private List<Transform> Siblings => _parent == null ? Scene.RootList : _parent._children;

    public Transform Child(int index) => _children[index];

    /// <summary>Converts a local position to a world position.</summary>
    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, ToWorld);

    /// <summary>Converts a world position to a local position.</summary>
    public Vector3 InverseTransformPoint(Vector3 world) => Vector3.Transform(world, ToLocal);

    /// <summary>Converts a local direction to a world direction of the same length.</summary>
    public Vector3 TransformDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    /// <summary>Converts a world direction to a local direction of the same length.</summary>
    public Vector3 InverseTransformDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));

    /// <summary>Turns the object so that its +z axis points towards a position.</summary>
    public void LookAt(Vector3 point) => Rotation = RotationTowards(point - Position);

    /// <summary>Turns the object about its own axes, by angles in degrees.</summary>
    public void Rotate(Vector3 eulerAngles) => LocalRotation = Quaternion.Normalize(LocalRotation * Rotations.FromEuler(eulerAngles));

    /// <summary>
    /// Moves the object to the end of a parent's children, or to the root if the parent is null. By default, the object keeps its
    /// place in the world. If <paramref name="keepWorld"/> is false, it keeps its local position, rotation and scale.
    /// </summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (parent != null && (ReferenceEquals(parent, this) || parent.IsChildOf(this)))
        {
            throw new InvalidOperationException($"{Owner.Path} can't become a child of itself or of its own descendants.");
        }
        var (position, rotation, scale) = keepWorld ? (Position, Rotation, WorldScale) : default;
        RemoveFromSiblings();
        _parent = parent == null ? null : parent; // also replaces a destroyed parent with null
        Siblings.Add(this);
        IsInScene = true;
        MarkMoved();
        if (keepWorld)
        {
            Rotation = rotation;
            var parentScale = _parent == null ? Vector3.One : _parent.WorldScale;
            LocalScale = new Vector3(Divide(scale.X, parentScale.X), Divide(scale.Y, parentScale.Y), Divide(scale.Z, parentScale.Z));
            Position = position;
        }
        NotifyParent();
        Owner.RefreshActivity();
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>Whether this object is <paramref name="ancestor"/> itself or any descendant of it.</summary>
    public bool IsChildOf(Transform ancestor)
    {
        for (var transform = this; (object?)transform != null; transform = transform._parent)
        {
            if (ReferenceEquals(transform, ancestor))
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>
    /// Returns the descendant at a path of names such as "A/B/C", or null. Inactive objects are found, too. At each level, only
    /// the first child with the right name is searched.
    /// </summary>
    public Transform? Find(string path)
    {
        var transform = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            transform = transform.FindChild(path.AsSpan(part));
            if (transform == null)
            {
                return null;
            }
        }
        return transform;
    }

    /// <summary>
    /// Marks the world matrices of this object and its descendants as outdated. Called after every change of position, rotation,
    /// scale or size.
    /// </summary>
    protected internal void MarkMoved()
    {
        Version++;
        if (_isStale)
        {
            return;
        }
        _isStale = true;
        foreach (var child in _children)
        {
            child.MarkMoved();
        }
    }

    /// <summary>Called when children were added, removed or reordered.</summary>
    private protected virtual void ChildrenChanged()
    {
    }

    /// <summary>Returns the rotation that turns +z towards a direction, or the current rotation if the direction has no length.</summary>
    internal Quaternion RotationTowards(Vector3 direction) => direction.LengthSquared() < 1e-10f ? Rotation : Rotations.Look(direction, Vector3.UnitY);

    /// <summary>Adds the object to the scene, with its descendants. The object keeps its local position.</summary>
    internal void AddToScene(Transform? parent)
    {
        _parent = parent == null ? null : parent; // also replaces a destroyed parent with null
        Siblings.Add(this);
        IsInScene = true;
        NotifyParent();
        Owner.RefreshActivity();
    }

    /// <summary>Adds a child to an object that isn't in the scene yet.</summary>
    internal void AddChild(Transform child)
    {
        child._parent = this;
        _children.Add(child);
    }

    internal void RemoveFromScene()
    {
        RemoveFromSiblings();
        _parent = null;
        IsInScene = false;
    }

    private void RemoveFromSiblings()
    {
        var siblings = Siblings;
        var index = siblings.LastIndexOf(this); // searches from the end, since the newest children are usually removed first
        if (index >= 0)
        {
            siblings.RemoveAt(index);
            NotifyParent();
        }
    }

    private void NotifyParent()
    {
        if ((object?)_parent != null)
        {
            _parent.ChildrenChanged();
        }
    }

    private Transform? FindChild(ReadOnlySpan<char> name)
    {
        foreach (var child in _children)
        {
            if (name.SequenceEqual(child.Owner.Name))
            {
                return child;
            }
        }
        return null;
    }

    private static float Divide(float value, float by) => by == 0 ? 0 : value / by;
}
