using Vantor.Engine;
using Vantor.Render;

namespace Vantor.Samples;

/// <summary>Taps on buildings: the building gives, sparks, sounds and tells its name.</summary>
internal sealed class TourHand : Component
{
    public const int OutlineLayer = 22;

    private const float _stillness = 10;

    public ParticleSystem Sparks = null!;
    public WorldText Label = null!;

    /// <summary>Draws a line around all in <see cref="OutlineLayer"/>.</summary>
    public DrawOutlinePostEffect Outline = null!;

    private Vector2 _pressed;
    private SceneObject? _chosen;

    protected override void Frame()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                _pressed = touch.Position;
            }
            else if (touch.Phase == TouchPhase.Ended && Input.Touches.Length == 1 &&
                Vector2.Distance(_pressed, touch.Position) < _stillness && !Pointers.IsOverInterface(touch.FingerId))
            {
                Tap(touch.Position);
            }
        }
        Label.Transform.Rotation = Camera.Main!.Transform.Rotation;
    }

    private void Tap(Vector2 point)
    {
        if (_chosen != null)
        {
            _chosen.SetLayerRecursively(0);
        }
        Label.Owner.SetActive(false);
        Outline.Enabled = Picking.Raycast(Camera.Main!.ScreenToRay(point), out var hit);
        if (!Outline.Enabled)
        {
            return;
        }
        var building = hit.Collider.Transform;
        _chosen = building.Owner;
        _chosen.SetLayerRecursively(OutlineLayer);
        Sounds.Post("Building_Tapped", building.Owner);

        Tween.KillAll(building, complete: true);
        building.TweenScale(new Vector3(1.06f, 0.92f, 1.06f), 0.09f).SetLoops(2, LoopKind.BackAndForth);
        Sparks.Transform.Position = building.Position + new Vector3(0, 0.3f, 0);
        Sparks.Play();

        Label.Text = building.Owner.Name;
        Label.Transform.Position = new Vector3(building.Position.X, hit.Collider.Bounds.Max.Y + 0.9f, building.Position.Z);
        Label.Owner.SetActive(true);
        Label.Transform.LocalScale = Vector3.Zero;
        Label.Transform.TweenScale(1, 0.25f).SetEase(Ease.OutBack);
    }
}
