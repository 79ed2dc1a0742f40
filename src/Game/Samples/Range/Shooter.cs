using System.Collections;
using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>Fires bullets with random speeds and directions.</summary>
public sealed class Shooter : Component
{
    /// <summary>The bullet that is copied for every shot.</summary>
    public Bullet BulletTemplate = null!;

    /// <summary>Seconds between two shots.</summary>
    public float FireInterval = 0.75f;

    /// <summary>Lowest and highest speed of a bullet, in units per second.</summary>
    public Vector2 VelocityRange = new(50, 100);

    /// <summary>Maximum deviation to either side, in degrees.</summary>
    public float AngleRange = 5;

    protected override void Started() => StartRoutine(Fire());

    private IEnumerator Fire()
    {
        yield return Wait.Seconds(Random.Shared.NextSingle() * FireInterval);
        while (true)
        {
            FireBullet();
            yield return Wait.Seconds(FireInterval);
        }
    }

    private void FireBullet()
    {
        var bullet = SceneObject.Instantiate(BulletTemplate.Owner);
        bullet.Transform.Position = Transform.Position;
        bullet.Transform.Rotation = Transform.Rotation;
        bullet.SetActive(true);
        var angle = (Random.Shared.NextSingle() - 0.5f) * 2 * AngleRange;
        var speed = VelocityRange.X + (Random.Shared.NextSingle() * (VelocityRange.Y - VelocityRange.X));
        bullet.GetComponent<Bullet>()!.Fire(Vector3.Transform(Transform.Forward, Rotations.FromEuler(0, angle, 0)) * speed);
    }
}
