namespace Vantor.Game.RenderInstantiate;

/// <summary>
/// The transform of a node in a copy of a model that is drawn many times at once. To move a node, call <see cref="SetPositionAndRotation"/>, which
/// also updates the matrix and all children.
/// </summary>
public sealed partial class TransformComponent
{
    /// <summary>Squared distance below which two positions, or two scales, count as equal.</summary>
    private const float _tolerance = 1e-10f;

    /// <summary>Dot product above which two rotations count as equal.</summary>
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

    /// <summary>Raised when the matrix has been updated.</summary>
    public event Action? onApplyToMatrix;

    /// <summary>Raised when this node or one of its parents may have been activated or deactivated.</summary>
    public event Action? onActiveChanged;

    /// <summary>The visible part of the model at this node; null if there is none.</summary>
    public RenderObject? renderObject { get; set; }

    public TransformComponent? parent { get; set; }

    /// <summary>Position in the world. Setting it doesn't move the node; see <see cref="SetPositionAndRotation"/>.</summary>
    public Vector3 position { get; set; }

    /// <summary>Rotation in the world. Setting it doesn't turn the node; see <see cref="SetPositionAndRotation"/>.</summary>
    public Quaternion rotation { get; set; }

    /// <summary>Size in the world. Setting it doesn't resize the node; see <see cref="SetPositionAndRotationAndScale"/>.</summary>
    public Vector3 scale { get; set; }

    // The values relative to the parent. Setting them doesn't move the node either.
    public Vector3 localPosition { get; set; }

    public Quaternion localRotation { get; set; }

    public Vector3 localScale { get; set; }

    /// <summary>Matrix from local space to world space, for row vectors.</summary>
    public Matrix4x4 matrix { get; private set; }

    public int childCount => children.Count;

    /// <summary>Whether this node and all its parents are active.</summary>
    public bool active
    {
        get
        {
            for (var node = this; node != null; node = node.parent)
            {
                if (!node.m_selfActive)
                {
                    return false;
                }
            }
            return true;
        }
    }

    public TransformComponent? GetChild(int index) => index >= 0 && index < children.Count ? children[index] : null;

    /// <summary>Returns the node at the end of a path of child indices; null if the path leads nowhere.</summary>
    public TransformComponent? GetChild(List<int> path)
    {
        var node = this;
        for (var i = 0; i < path.Count && node != null; i++)
        {
            node = node.GetChild(path[i]);
        }
        return node;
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

    public void SetRenderObject(RenderObject part) => renderObject = part;

    /// <summary>Sets the parent. The node keeps its place in the world.</summary>
    public void SetParent(TransformComponent? newParent)
    {
        if (parent != newParent)
        {
            parent?.RemoveChild(this);
        }
        parent = newParent;
        newParent?.AddChild(this);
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

    /// <summary>Returns a copy of the values, without parent, children, visible part and event handlers.</summary>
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

    /// <summary>Updates the matrix from <see cref="position"/>, <see cref="rotation"/> and <see cref="scale"/>, and then all children.</summary>
    public void ApplyToMatrix()
    {
        matrix = Compose();
        onApplyToMatrix?.Invoke();
        CalculateChildrenWorld();
    }

    /// <summary>Moves the children after this node has changed.</summary>
    public void CalculateChildrenWorld()
    {
        foreach (var child in children)
        {
            child.CalculateWorld();
        }
    }

    /// <summary>Moves this node and its children after the parent has moved. Without a parent, first copies the world values to the local ones.</summary>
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

    /// <summary>Updates the local position, rotation and scale from those in the world.</summary>
    public void CalculateLocal()
    {
        if (parent == null || !Matrix4x4.Invert(parent.matrix, out var inverse))
        {
            localPosition = position;
            localRotation = rotation;
            localScale = scale;
            return;
        }
        localPosition = Vector3.Transform(position, inverse);
        (localScale, localRotation) = Split(matrix * inverse);
    }

    public void SetPositionAndRotation(Vector3 newPosition, Quaternion newRotation) => Set(newPosition, newRotation, scale);

    public void SetPositionAndRotationAndScale(Vector3 newPosition, Quaternion newRotation, Vector3 newScale) => Set(newPosition, newRotation, newScale);

    private void Set(Vector3 newPosition, Quaternion newRotation, Vector3 newScale)
    {
        if (Vector3.DistanceSquared(newPosition, position) < _tolerance && Vector3.DistanceSquared(newScale, scale) < _tolerance &&
            (newRotation == rotation || Quaternion.Dot(newRotation, rotation) > _sameRotation))
        {
            return;
        }
        position = newPosition;
        rotation = newRotation;
        scale = newScale;
        ApplyToMatrix();
        CalculateLocal();
    }

    private Matrix4x4 Compose() =>
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position);

    /// <summary>Returns the scale and rotation of a matrix. If the scale is 0, the rotation is the identity.</summary>
    private static (Vector3 Scale, Quaternion Rotation) Split(in Matrix4x4 matrix) =>
        Matrix4x4.Decompose(matrix, out var scale, out var rotation, out _) ? (scale, rotation) : (scale, Quaternion.Identity);
}
