/*
 * Moves a bullet in fixed steps, casting a ray along each step so that a fast bullet can't skip
 * over a thin target.
 */
using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>A bullet that falls while it flies, bounces off what it hits, and damages it.</summary>
public sealed class Bullet : Component
{
    private const float _gravity = 9.8f;
    private const float _bounce = 0.35f;

    /// <summary>Seconds until the bullet disappears.</summary>
    public float Lifespan = 4;

    private Vector3 _velocity;
    /// <summary>
    /// Zero until Fire is called, so an active bullet that was never fired would be destroyed in
    /// its first step.
    /// </summary>
    private float lifeLeft;

    public void Fire(Vector3 velocity)
    {
        _velocity += velocity;
        lifeLeft = Lifespan;
    }

    protected override void FixedStep()
    {
        var step = _velocity * Time.FixedDelta;
        if (step != Vector3.Zero && Picking.Raycast(new Ray(Transform.Position, step), out var hit, step.Length()))
        {
            var target = hit.Collider.Owner.GetComponentInParent<Damageable>();
            if (target != null)
            {
                // Uses the speed before the bounce. A head-on hit at 80 strikes with 80 and leaves
                // at 80 * 0.35 = 28.
                target.Strike(_velocity.Length());
            }
            _velocity = Vector3.Reflect(_velocity, hit.Normal) * _bounce;
        }
        else
        {
            Transform.Position += step;
        }
        _velocity -= Vector3.UnitY * (_gravity * Time.FixedDelta);
        lifeLeft -= Time.FixedDelta;
        if (lifeLeft <= 0)
        {
            Destroy(Owner);
        }
    }
}
