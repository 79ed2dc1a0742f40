namespace Vantor.Engine.Tests;

public sealed class ParticleTests : IDisposable
{
    private const double _step = 0.05;

    private readonly Headless _platform = new();
    private readonly ParticleSystem _particles;

    public ParticleTests()
    {
        Loop.Start(_platform);
        var owner = new SceneObject("effect");
        owner.SetActive(false);
        _particles = owner.AddComponent<ParticleSystem>();
        (_particles.Rate, _particles.Burst, _particles.Duration, _particles.Loops, _particles.Lifetime) = (0, 10, 0.5f, false, 1);
    }

    public void Dispose() => Loop.Stop();

    [Fact]
    public void Burst_plays_once_each_time_the_effect_is_activated()
    {
        _particles.Owner.SetActive(true);
        Run(0.2);
        Assert.Equal((10, true), (_particles.Particles.Length, _particles.IsPlaying));
        Run(0.5);
        Assert.Equal((10, false, true), (_particles.Particles.Length, _particles.IsPlaying, _particles.IsAlive));
        Run(0.6);
        Assert.False(_particles.IsAlive);

        _particles.Owner.SetActive(false);
        _particles.Owner.SetActive(true);
        Run(0.2);
        Assert.Equal(10, _particles.Particles.Length);
    }

    [Fact]
    public void Delay_lifetime_factor_and_speed_are_applied()
    {
        (_particles.Delay, _particles.LifetimeFactor) = (0.5f, 3);
        _particles.Owner.SetActive(true);
        Run(0.4);
        Assert.Empty(_particles.Particles.ToArray());
        Run(0.2);
        Assert.Equal(3, _particles.Particles[0].Lifetime);
        _particles.SimulationSpeed = 0;
        Run(10);
        Assert.Equal(10, _particles.Particles.Length);
        _particles.SimulationSpeed = 4;
        Run(1);
        Assert.False(_particles.IsAlive);
    }

    [Fact]
    public void Particles_follow_their_object_only_if_IsInWorld_is_false()
    {
        (_particles.Speed, _particles.IsInWorld) = (0, true);
        _particles.Owner.SetActive(true);
        Run(0.1);
        _particles.Transform.Position = new Vector3(100, 0, 0);
        Run(0.1);
        Assert.True(_particles.Bounds.Max.X < 10);
        _particles.IsInWorld = false;
        _particles.Count = 0; // removes the earlier particles
        _particles.Emit(5);
        Run(0.1);
        Assert.True(_particles.Bounds.Min.X > 90);
    }

    private void Run(double seconds)
    {
        for (var remaining = seconds; remaining > 1e-6; remaining -= _step)
        {
            _platform.RunFrame(_step);
        }
    }
}
