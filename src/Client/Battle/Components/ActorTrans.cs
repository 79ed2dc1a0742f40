namespace Vantor.Battle.Components;

/// <summary>An object's place in the world. Without an object it is the origin.</summary>
public readonly record struct ActorTrans(Transform? uTransform)
{
    public Vector3 Pos => uTransform == null ? default : uTransform.Position;
}
