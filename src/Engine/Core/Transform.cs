namespace Vantor.Engine;

/// <summary>
/// An object's place: position, rotation and scale relative to its parent. The world is left-handed: x right, y up,
/// z forward. Angles are degrees (x pitch, y yaw, z roll); roll is applied first, then pitch, then yaw.
/// </summary>
public class Transform : Component
{
    [Saved] private Vector3 _localPosition;
    [Saved] private Quaternion _localRotation = Quaternion.Identity;
    [Saved] private Vector3 _localScale = Vector3.One;

    private readonly List<Transform> _children = [];
    private Transform? _parent;
    private Matrix4x4 _toWorld = Matrix4x4.Identity;

    /// <summary>While this is set, it is set on all descendants too.</summary>
    private bool _isStale = true;

    /// <summary>Changes whenever the place in the world may have: compare with a number kept earlier.</summary>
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
            TellParent();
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

    public Vector3 LocalEulerAngles
    {
        get => Rotations.ToEuler(_localRotation);
        set => LocalRotation = Rotations.FromEuler(value);
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = _parent == null ? value : _parent.InverseTransformPoint(value);
    }

    public Quaternion Rotation
    {
        get => _parent == null ? _localRotation : Quaternion.Normalize(_parent.Rotation * _localRotation);
        set => LocalRotation = _parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(_parent.Rotation) * value);
    }

    public Vector3 EulerAngles
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.FromEuler(value);
    }

    /// <summary>The scale in the world; exact unless a turned object stands under an unevenly scaled one.</summary>
    public Vector3 WorldScale => _parent == null ? _localScale : _parent.WorldScale * _localScale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>From local to world, for row vectors.</summary>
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

    /// <summary>Without a size there is no way back: it leads everywhere to zero.</summary>
    public Matrix4x4 ToLocal => Matrix4x4.Invert(ToWorld, out var inverse) ? inverse : default;

    /// <summary>Tells of a root alone whether it, and all below it, has come into the scene.</summary>
    internal bool IsInScene { get; set; }

    internal Transform Root => _parent == null ? this : _parent.Root;

    private List<Transform> Siblings => _parent == null ? Scene.RootList : _parent._children;

    public Transform Child(int index) => _children[index];

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, ToWorld);

    public Vector3 InverseTransformPoint(Vector3 world) => Vector3.Transform(world, ToLocal);

    /// <summary>Turns a direction into the world's; its length stays.</summary>
    public Vector3 TransformDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 InverseTransformDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));

    /// <summary>Turns +z towards a point.</summary>
    public void LookAt(Vector3 point) => Rotation = Facing(point - Position);

    public void Rotate(Vector3 eulerAngles) => LocalRotation = Quaternion.Normalize(LocalRotation * Rotations.FromEuler(eulerAngles));

    /// <summary>Makes this the last child of the parent, or a root. Keeps the place in the world, or else the local one.</summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (parent != null && (ReferenceEquals(parent, this) || parent.IsChildOf(this)))
        {
            throw new InvalidOperationException($"{Owner.Path} can't stand below itself.");
        }
        var (position, rotation, scale) = keepWorld ? (Position, Rotation, WorldScale) : default;
        LeaveSiblings();
        _parent = parent == null ? null : parent;
        Siblings.Add(this);
        IsInScene = true;
        MarkMoved();
        if (keepWorld)
        {
            Rotation = rotation;
            var under = _parent == null ? Vector3.One : _parent.WorldScale;
            LocalScale = new Vector3(Divide(scale.X, under.X), Divide(scale.Y, under.Y), Divide(scale.Z, under.Z));
            Position = position;
        }
        TellParent();
        Owner.RefreshActivity();
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public bool IsChildOf(Transform ancestor)
    {
        for (var place = this; (object?)place != null; place = place._parent)
        {
            if (ReferenceEquals(place, ancestor))
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>
    /// The descendant at a path "A/B/C" of names, inactive ones included: at each level the first child of that name.
    /// Null when there is none.
    /// </summary>
    public Transform? Find(string path)
    {
        var place = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            place = place.FindChild(path.AsSpan(part));
            if (place == null)
            {
                return null;
            }
        }
        return place;
    }

    /// <summary>Something of this object or above it has changed that decides what is drawn where.</summary>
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

    /// <summary>The order or set of this transform's children has changed.</summary>
    private protected virtual void ChildrenChanged()
    {
    }

    /// <summary>The rotation that turns +z to a direction. Without one it stays as it is.</summary>
    internal Quaternion Facing(Vector3 direction) => direction.LengthSquared() < 1e-10f ? Rotation : Rotations.Look(direction, Vector3.UnitY);

    /// <summary>Puts a finished copy into the scene, with its local place.</summary>
    internal void Enter(Transform? parent)
    {
        _parent = parent == null ? null : parent;
        Siblings.Add(this);
        IsInScene = true;
        TellParent();
        Owner.RefreshActivity();
    }

    /// <summary>Adds a child to a copy in the making.</summary>
    internal void Adopt(Transform child)
    {
        child._parent = this;
        _children.Add(child);
    }

    internal void Leave()
    {
        LeaveSiblings();
        _parent = null;
        IsInScene = false;
    }

    private void LeaveSiblings()
    {
        var siblings = Siblings;
        var index = siblings.LastIndexOf(this); // what was made last leaves first, most often
        if (index >= 0)
        {
            siblings.RemoveAt(index);
            TellParent();
        }
    }

    private void TellParent()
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
