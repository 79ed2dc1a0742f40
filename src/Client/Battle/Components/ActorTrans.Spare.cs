namespace Vantor.Battle.Components;

/// <content>
/// These members are ready for use, but nothing calls them yet. An ActorTrans is a handle to the transform of a scene object, if there is one. Names
/// with a "U" are about this object.
/// </content>
public partial struct ActorTrans
{
    public readonly Transform? uParent => uTransform == null ? null : uTransform.Parent;

    /// <summary>Makes this object a child of the parent's object. Returns false if this object is missing.</summary>
    public readonly bool SetUParent(ActorTrans parent)
    {
        SetParent(parent.uTransform);
        return uTransform != null;
    }

    /// <summary>Makes another object a child of this one. Returns false if either is missing.</summary>
    public readonly bool SetUChild(Transform? child)
    {
        if (uTransform == null || child == null)
        {
            return false;
        }
        child.SetParent(uTransform);
        return true;
    }

    /// <inheritdoc cref="SetUChild(Transform)"/>
    public readonly bool SetUChild(ActorTrans child) => uTransform != null && child.SetUParent(this);

    public readonly string? GetObjName() => uTransform == null ? null : uTransform.Owner.Name;

    /// <summary>Returns the object's id; 0 if there is no object.</summary>
    public readonly int GetUInstanceID() => uTransform == null ? 0 : uTransform.Owner.Id;
}
