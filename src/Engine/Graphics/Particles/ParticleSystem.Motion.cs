namespace Vantor.Engine;

/// <content>The part of the particle system that creates, moves and removes particles.</content>
public sealed partial class ParticleSystem
{
    /// <summary>Seconds since the system has started, including the delay. When a new round starts, the time goes back to <see cref="Delay"/>.</summary>
    private float _time;

    /// <summary>Fraction of a particle that was due in earlier frames but hasn't been created yet.</summary>
    private float _pendingParticles;

    /// <summary>Whether the particles of <see cref="Burst"/> have been created in this round.</summary>
    private bool _hasBurst;

    /// <summary>The emitter's position in the last frame.</summary>
    private Vector3 _lastPosition;

    /// <summary>
    /// Advances the effect by some seconds. This happens automatically in every frame; call it to advance an effect before it is
    /// visible.
    /// </summary>
    public void Simulate(float seconds)
    {
        if (seconds > 0)
        {
            Move(seconds);
            EmitFor(seconds);
        }
        Measure();
        _lastPosition = Transform.Position;
    }

    /// <summary>Creates particles at once, even if the system isn't playing.</summary>
    public void Emit(int count) => Emit(count, seconds: 0);

    /// <summary>Starts the system from the beginning, with its delay. Existing particles stay.</summary>
    private void Begin()
    {
        (_time, _pendingParticles, _hasBurst, IsPlaying) = (0, 0, false, true);
        _lastPosition = Transform.Position;
    }

    /// <summary>Creates the particles for a time span. If the round is over then, starts the next round or stops.</summary>
    private void EmitFor(float seconds)
    {
        if (!IsPlaying)
        {
            return;
        }
        _time += seconds;
        if (_time < Delay)
        {
            return;
        }
        if (!_hasBurst)
        {
            _hasBurst = true;
            Emit(Burst, seconds: 0);
        }
        if (_time >= Delay + Duration)
        {
            IsPlaying = Loops;
            _time = Delay + Approach.Wrap(_time - Delay, MathF.Max(Duration, 0.01f));
            _hasBurst = false;
        }
        _pendingParticles += Rate * seconds;
        var due = (int)_pendingParticles;
        _pendingParticles -= due;
        Emit(due, seconds);
    }

    /// <summary>Creates particles as if they had started at random moments of the last seconds, along the way that the emitter has moved.</summary>
    private void Emit(int count, float seconds)
    {
        count = Math.Min(count, MaxCount - _count);
        if (count <= 0)
        {
            return;
        }
        if (_particles.Length < _count + count)
        {
            var expectedCount = Burst + (int)(Rate * Lifetime.To * LifetimeFactor * 1.2f) + 1; // enough for all particles that exist at the same time
            Array.Resize(ref _particles, Math.Min(MaxCount, Math.Max(_count + count, Math.Max(expectedCount, _particles.Length * 2))));
        }
        var wayBack = IsInWorld && seconds > 0 ? _lastPosition - Transform.Position : Vector3.Zero;
        for (var i = 0; i < count; i++)
        {
            var ageFraction = Random.Shared.NextSingle();
            var age = ageFraction * seconds;
            ref var particle = ref _particles[_count++];
            particle = Create();
            particle.Position += (wayBack * ageFraction) + (particle.Velocity * age);
            particle.Age = age;
        }
    }

    private Particle Create()
    {
        var position = Emitter switch
        {
            EmitterShape.Ball => RandomPoints.InSphere() / 2,
            EmitterShape.Box => RandomPoints.InBox(),
            EmitterShape.Disc => ToHorizontal(RandomPoints.InCircle()) / 2,
            EmitterShape.Ring => ToHorizontal(Vector2.Normalize(RandomPoints.InCircle() + new Vector2(1e-6f))) / 2, // a zero vector would have no direction
            _ => Vector3.Zero,
        } * EmitterSize;
        var direction = FliesOutwards && position != Vector3.Zero ? Vector3.Normalize(position) : PickDirection();
        var scale = 1f;
        if (IsInWorld)
        {
            scale = Transform.WorldScale.X;
            position = Transform.TransformPoint(position);
            direction = Transform.TransformDirection(direction);
        }
        return new Particle
        {
            Position = position,
            Velocity = direction * (Speed.Pick() * scale),
            Size = new Vector3(Proportions, 1) * (Size.Pick() * scale),
            Turn = Mesh == null ? new Vector3(0, 0, Turn.Pick()) : new Vector3(Turn.Pick(), Turn.Pick(), Turn.Pick()),
            Spin = Spin.Pick(), // the speed at which Turn changes
            Color = Colors.Length == 0 ? Color.White : Colors[Random.Shared.Next(Colors.Length)],
            Lifetime = Lifetime.Pick() * LifetimeFactor,
        };
    }

    private static Vector3 ToHorizontal(Vector2 point) => new(point.X, 0, point.Y);

    /// <summary>Returns a random direction within <see cref="Spread"/> around the upward axis. All directions are equally likely.</summary>
    private Vector3 PickDirection()
    {
        var up = 1 - (Random.Shared.NextSingle() * (1 - MathF.Cos(MathF.Min(Spread, 180) * MathF.PI / 180)));
        var (z, x) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        var sideways = MathF.Sqrt(MathF.Max(1 - (up * up), 0));
        return new Vector3(x * sideways, up, z * sideways);
    }

    /// <summary>Moves all particles, and removes those whose life is over.</summary>
    private void Move(float seconds)
    {
        var acceleration = (IsInWorld ? Force * Transform.WorldScale.X : Transform.InverseTransformDirection(Force)) * seconds;
        var remainingSpeed = MathF.Exp(-Drag * seconds);
        for (var i = _count - 1; i >= 0; i--)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                particle = _particles[--_count];
                continue;
            }
            particle.Velocity = (particle.Velocity + acceleration) * remainingSpeed;
            particle.Position += particle.Velocity * seconds;
            var turn = particle.Spin * seconds;
            particle.Turn += Mesh == null ? new Vector3(0, 0, turn) : new Vector3(turn);
        }
    }

    /// <summary>Calculates the box that contains all particles.</summary>
    private void Measure()
    {
        if (_count == 0)
        {
            return;
        }
        var largest = 1f;
        foreach (var size in SizesOverLife)
        {
            largest = MathF.Max(largest, size);
        }
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var particle in Particles)
        {
            var reach = new Vector3((particle.Size.Length() * largest) + (particle.Velocity.Length() * Stretch));
            min = Vector3.Min(min, particle.Position - reach);
            max = Vector3.Max(max, particle.Position + reach);
        }
        _bounds = new Bounds(min, max);
    }
}
