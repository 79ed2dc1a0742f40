using Vantor.Battle.Pools;

namespace Vantor.Battle.Components;

/// <summary>A handle to an object's transform. Without an object, it returns the last known values. Copies refer to the same object.</summary>
public partial struct ActorTrans
{
    // The last known values.
    private Vector3 pos;
    private Vector3 localPos;
    private Quaternion rot;
    private Quaternion localRot;
    private Vector3 scale;
    private bool active;

    /// <summary>Called when another object, or none, has been bound.</summary>
    public Action? OnSetUTranform;

    /// <summary>The object's transform; null if there is no object.</summary>
    public Transform? uTransform { get; private set; }

    public bool IsActive
    {
        readonly get => uTransform == null ? active : uTransform.Owner.ActiveSelf;
        set
        {
            active = value;
            if (uTransform != null)
            {
                uTransform.Owner.SetActive(value);
            }
        }
    }

    public Vector3 Pos
    {
        readonly get => uTransform == null ? pos : uTransform.Position;
        set
        {
            pos = value;
            if (uTransform != null)
            {
                uTransform.Position = value;
            }
        }
    }

    public Vector3 LocalPos
    {
        readonly get => uTransform == null ? localPos : uTransform.LocalPosition;
        set
        {
            localPos = value;
            if (uTransform != null)
            {
                uTransform.LocalPosition = value;
            }
        }
    }

    public Quaternion Rot
    {
        readonly get => uTransform == null ? rot : uTransform.Rotation;
        set
        {
            rot = value;
            if (uTransform != null)
            {
                uTransform.Rotation = value;
            }
        }
    }

    public Quaternion LocalRot
    {
        readonly get => uTransform == null ? localRot : uTransform.LocalRotation;
        set
        {
            localRot = value;
            if (uTransform != null)
            {
                uTransform.LocalRotation = value;
            }
        }
    }

    /// <summary>The scale relative to the parent.</summary>
    public Vector3 Scale
    {
        readonly get => uTransform == null ? scale : uTransform.LocalScale;
        set
        {
            scale = value;
            if (uTransform != null)
            {
                uTransform.LocalScale = value;
            }
        }
    }

    /// <summary>Binds another object. With null, the handle keeps the last known values of the former object.</summary>
    public void SetUTransform(Transform? transform)
    {
        pos = Pos;
        localPos = LocalPos;
        scale = Scale;
        rot = Rot;
        localRot = LocalRot;
        active = IsActive;
        uTransform = transform;
        OnSetUTranform?.Invoke();
    }

    /// <summary>Makes the object a child of another one. The object keeps its position in the world.</summary>
    public readonly void SetParent(Transform? parent)
    {
        if (uTransform != null)
        {
            uTransform.SetParent(parent);
        }
    }

    /// <summary>Returns the object's first descendant with this name, or at a path such as "A/B"; null if there is none.</summary>
    public readonly Transform? FindChild(string? name) => uTransform == null || string.IsNullOrEmpty(name) ? null : uTransform.DeepFindChild(name);

    /// <summary>Attaches the object to a point of a model. Returns false if the object or the model is missing.</summary>
    /// <param name="socketPath">Name of the point; only used with <see cref="E_HangPoint.None"/>.</param>
    /// <param name="entity">For an effect or a missile: its entity.</param>
    public readonly bool Hang2Ornament(Comp_HangPoint? hangPoint, E_HangPoint point, string? socketPath, Entity entity = default)
    {
        if (hangPoint == null || uTransform == null)
        {
            return false;
        }
        SetParent(hangPoint.GetHangPoint(point, socketPath));
        hangPoint.AddOrnament(this, entity);
        return true;
    }

    /// <summary>Finds the model in the object or below it. Returns false if there is none.</summary>
    public readonly bool GetActorTag(out Actor? actor)
    {
        actor = uTransform == null ? null : uTransform.Owner.GetComponentInChildren<Actor>(includeInactive: true);
        return actor != null;
    }

    /// <summary>Gives the model back to its pool. Destroys the object, unless it is the model itself.</summary>
    public void Recycle_ATransform()
    {
        GetActorTag(out var actor);
        Sys_ActorPoolMgr.ReturnActor(actor);
        if (actor == null || actor.Transform != uTransform)
        {
            DestroyATranform();
        }
        uTransform = null;
    }

    /// <summary>Destroys the object to which the transform belongs.</summary>
    public void DestroyATranform()
    {
        if (uTransform != null)
        {
            ResourcesManager.Instance.Destroy(uTransform.Owner);
        }
        uTransform = null;
    }
}
