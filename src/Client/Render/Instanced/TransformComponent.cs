namespace Vantor.Game.RenderInstantiate;

/// <summary>
/// The place of one part of one copy, without a scene object. A change reaches the matrix, those who listen, and all
/// records below at once.
/// </summary>
public sealed partial class TransformComponent
{
    private const float _samePlace = 1e-10f;
    private const float _sameRotation = 0.999999f;

    private readonly List<TransformComponent> children = [];
    private bool m_selfActive = true;

    public TransformComponent()
    {
    }

    public TransformComponent(Transform node)
    {
        position = node.Position;
        rotation = node.Rotation;
        scale = node.WorldScale;
        localPosition = position;
        localRotation = rotation;
        localScale = scale;
        m_selfActive = node.Owner.ActiveSelf;
        matrix = Compose();
    }

    /// <summary>The matrix has been made anew.</summary>
    public event Action? onApplyToMatrix;

    /// <summary>This record or one above it may have been switched on or off.</summary>
    public event Action? onActiveChanged;

    public RenderObject? renderObject { get; set; }

    public TransformComponent? parent { get; set; }

    // The world's values, then those below the parent. Setting one of these alone moves nothing.
    public Vector3 position { get; set; }

    public Quaternion rotation { get; set; }

    public Vector3 scale { get; set; }

    public Vector3 localPosition { get; set; }

    public Quaternion localRotation { get; set; }

    public Vector3 localScale { get; set; }

    /// <summary>From local to world, for row vectors.</summary>
    public Matrix4x4 matrix { get; private set; }

    public int childCount => children.Count;

    /// <summary>Switched on, with all above it.</summary>
    public bool active
    {
        get
        {
            for (var place = this; place != null; place = place.parent)
            {
                if (!place.m_selfActive)
                {
                    return false;
                }
            }
            return true;
        }
    }

    public TransformComponent? GetChild(int index) => index >= 0 && index < children.Count ? children[index] : null;

    /// <summary>Walks down by child numbers; null when the way ends early.</summary>
    public TransformComponent? GetChild(List<int> path)
    {
        var place = this;
        for (var i = 0; i < path.Count && place != null; i++)
        {
            place = place.GetChild(path[i]);
        }
        return place;
    }

    public void SetSelfActive(bool isActive)
    {
        if (m_selfActive != isActive)
        {
            m_selfActive = isActive;
            NotifyActiveChanged();
        }
    }

    public void NotifyActiveChanged()
    {
        onActiveChanged?.Invoke();
        foreach (var child in children)
        {
            child.NotifyActiveChanged();
        }
    }

    public void SetRenderObject(RenderObject shown) => renderObject = shown;

    /// <summary>The place in the world stays.</summary>
    public void SetParent(TransformComponent? under)
    {
        if (parent != under)
        {
            parent?.RemoveChild(this);
        }
        parent = under;
        under?.AddChild(this);
        CalculateLocal();
    }

    public void AddChild(TransformComponent child)
    {
        if (!children.Contains(child))
        {
            children.Add(child);
        }
    }

    public void RemoveChild(TransformComponent child) => children.Remove(child);

    /// <summary>The same values, alone and without listeners.</summary>
    public TransformComponent Clone() => new()
    {
        position = position,
        rotation = rotation,
        scale = scale,
        localPosition = localPosition,
        localRotation = localRotation,
        localScale = localScale,
        matrix = matrix,
        m_selfActive = m_selfActive,
    };

    public void ApplyToMatrix()
    {
        matrix = Compose();
        onApplyToMatrix?.Invoke();
        CalculateChildrenWorld();
    }

    public void CalculateChildrenWorld()
    {
        foreach (var child in children)
        {
            child.CalculateWorld();
        }
    }

    public void CalculateWorld()
    {
        if (parent == null)
        {
            localPosition = position;
            localRotation = rotation;
            localScale = scale;
        }
        else
        {
            position = Vector3.Transform(localPosition, parent.matrix);
            rotation = Split(parent.matrix).Rotation * localRotation;
            scale = Split(Matrix4x4.CreateScale(localScale) * parent.matrix).Scale;
        }
        ApplyToMatrix();
    }

    public void CalculateLocal()
    {
        if (parent == null || !Matrix4x4.Invert(parent.matrix, out var back))
        {
            localPosition = position;
            localRotation = rotation;
            localScale = scale;
            return;
        }
        localPosition = Vector3.Transform(position, back);
        (localScale, localRotation) = Split(matrix * back);
    }

    public void SetPosition(Vector3 place) => Set(place, rotation, scale);

    public void SetPositionAndRotation(Vector3 place, Quaternion turn) => Set(place, turn, scale);

    public void SetPositionAndRotationAndScale(Vector3 place, Quaternion turn, Vector3 size) => Set(place, turn, size);

    private void Set(Vector3 place, Quaternion turn, Vector3 size)
    {
        if (Vector3.DistanceSquared(place, position) < _samePlace && Vector3.DistanceSquared(size, scale) < _samePlace &&
            (turn == rotation || Quaternion.Dot(turn, rotation) > _sameRotation))
        {
            return;
        }
        position = place;
        rotation = turn;
        scale = size;
        ApplyToMatrix();
        CalculateLocal();
    }

    private Matrix4x4 Compose() =>
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position);

    /// <summary>A matrix without size has no rotation either.</summary>
    private static (Vector3 Scale, Quaternion Rotation) Split(in Matrix4x4 matrix) =>
        Matrix4x4.Decompose(matrix, out var scale, out var rotation, out _) ? (scale, rotation) : (scale, Quaternion.Identity);
}
