namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class TransformComponent
{
    public void SetRotation(Quaternion turn) => Set(position, turn, scale);

    public void SetScale(Vector3 size) => Set(position, rotation, size);

    public void SetPositionAndScale(Vector3 place, Vector3 size) => Set(place, rotation, size);

    public void SetRotationAndScale(Quaternion turn, Vector3 size) => Set(position, turn, size);
}
