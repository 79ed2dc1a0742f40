/*
 * Each setter replaces part of the world transform and hands the current values of the rest to
 * Set, which ignores differences within its tolerances and otherwise updates matrix, children and
 * local values.
 */
namespace Vantor.Game.RenderInstantiate;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class TransformComponent
{
    public void SetRotation(Quaternion newRotation) => Set(position, newRotation, scale);

    public void SetScale(Vector3 newScale) => Set(position, rotation, newScale);

    public void SetPositionAndScale(Vector3 newPosition, Vector3 newScale) => Set(newPosition, rotation, newScale);

    public void SetRotationAndScale(Quaternion newRotation, Vector3 newScale) => Set(position, newRotation, newScale);

    public void SetPosition(Vector3 newPosition) => Set(newPosition, rotation, scale);
}
