using Vantor.Battle.Pools;

namespace Vantor.Battle.Components;

/// <summary>
/// A handle on an object's place in the world, which can also be read when there is no object. A copy goes on to speak of the same
/// object.
/// </summary>
public partial struct ActorTrans
{
    private Vector3 pos;
    private Vector3 localPos;
    private Quaternion rot;
    private Quaternion localRot;
    private Vector3 scale;
    private bool active;

    /// <summary>Another object has been bound.</summary>
    public Action? OnSetUTranform;

    /// <summary>Null while there is no model.</summary>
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

    /// <summary>Binds another object. With null, what was last known of the old one stays.</summary>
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

    /// <summary>The object keeps its place in the world.</summary>
    public readonly void SetParent(Transform? parent)
    {
        if (uTransform != null)
        {
            uTransform.SetParent(parent);
        }
    }

    /// <summary>The first of this name below the object, or null.</summary>
    public readonly Transform? FindChild(string? name) => uTransform == null || string.IsNullOrEmpty(name) ? null : uTransform.DeepFindChild(name);

    /// <summary>Hangs the object on somebody's model. False when one of them isn't there.</summary>
    /// <param name="entity">Whom the object shows; it loses it when the model goes.</param>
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

    /// <summary>The model on the object or below it. False when there is none.</summary>
    public readonly bool GetActorTag(out Actor? actor)
    {
        actor = uTransform == null ? null : uTransform.Owner.GetComponentInChildren<Actor>(includeInactive: true);
        return actor != null;
    }

    /// <summary>A model goes back to its pool. An object around one, or without one, is destroyed.</summary>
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

    public void DestroyATranform()
    {
        if (uTransform != null)
        {
            ResourcesManager.Instance.Destroy(uTransform.Owner);
        }
        uTransform = null;
    }
}
