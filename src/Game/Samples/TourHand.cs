using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>Taps on buildings: the building gives, sparks, sounds and tells its name.</summary>
internal sealed class TourHand : Component
{
    private const float _stillness = 10;

    public ParticleSystem Sparks = null!;
    public WorldText Label = null!;

    private Vector2 _pressed;
    private Renderer[] _lit = [];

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
        Light(1);
        _lit = [];
        Label.Owner.SetActive(false);
        if (!Picking.Raycast(Camera.Main!.ScreenToRay(point), out var hit))
        {
            return;
        }
        var building = hit.Collider.Transform;
        _lit = [.. building.Owner.GetComponentsInChildren<MeshRenderer>()];
        Light(1.35f);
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

    private void Light(float brightness)
    {
        var block = new PropertyBlock();
        foreach (var renderer in _lit)
        {
            renderer.GetPropertyBlock(block);
            block.SetColor("_Color", new Color(brightness, brightness, brightness));
            renderer.SetPropertyBlock(block);
        }
    }
}
