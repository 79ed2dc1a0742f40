namespace Vantor.Engine;

/// <summary>
/// Many small short-lived things: sparks, smoke, leaves, waves. It starts by itself whenever it is activated, so switching an
/// effect off and on begins it anew. Its object's scale makes all of it larger, speeds included. Without a material of
/// its own it shares one with all others, and one call draws them together.
/// </summary>
public sealed partial class ParticleSystem : Renderer
{
    private static Material? _usual;

    /// <summary>Begins when activated.</summary>
    public bool PlaysByItself = true;

    /// <summary>Seconds before the first particle.</summary>
    public float Delay;

    /// <summary>Seconds of one round of emission, and whether another follows.</summary>
    public float Duration = 5;
    public bool Loops = true;

    /// <summary>Particles a second.</summary>
    public float Rate = 10;

    /// <summary>Particles at the start of each round.</summary>
    public int Burst;

    public int MaxCount = 500;

    public EmitterShape Emitter;
    public Vector3 EmitterSize = Vector3.One;

    /// <summary>Degrees around the emitter's upward axis into which particles fly. 180 is anywhere.</summary>
    public float Spread = 15;

    /// <summary>They fly away from the emitter's middle instead.</summary>
    public bool FliesOutwards;

    /// <summary>What has left the emitter doesn't follow it.</summary>
    public bool IsInWorld = true;

    /// <summary>Particles are seen only over this element of the interface, such as the list in which they fly. Null for everywhere.</summary>
    public RectTransform? Inside;

    public Between Lifetime = 1;
    public Between Speed = 1;
    public Between Size = 0.2f;

    /// <summary>Degrees at the start, and degrees a second.</summary>
    public Between Turn;
    public Between Spin;

    /// <summary>Units a second squared, in the world.</summary>
    public Vector3 Force;

    /// <summary>The part of its speed that a particle loses in a second, roughly.</summary>
    public float Drag;

    /// <summary>Each particle begins with one of these.</summary>
    public Color[] Colors = [Color.White];

    /// <summary>Factors for colour and size, evenly spread over a particle's life.</summary>
    public Color[] ColorsOverLife = [Color.White];
    public float[] SizesOverLife = [1];

    public ParticleShape Shape;
    public ParticleFacing Facing;

    /// <summary>Factors for the breadth and the height of pictures.</summary>
    public Vector2 Proportions = Vector2.One;

    /// <summary>With <see cref="ParticleFacing.Way"/>: seconds of its way that a particle is drawn out to.</summary>
    public float Stretch;

    /// <summary>Light that is added to what lies behind. Between 0 and 1 it covers a little too.</summary>
    public float Glow;

    /// <summary>Copies of a mesh in place of pictures. They need a material such as that of the models.</summary>
    public Mesh? Mesh;

    /// <summary>0 freezes everything.</summary>
    public float SimulationSpeed = 1;

    /// <summary>A factor for the lifetimes of particles yet to come.</summary>
    public float LifetimeFactor = 1;

    private Particle[] _particles = [];
    private Instance[] _drawn = [];
    private int _count;
    private Bounds _bounds;

    public ParticleSystem() => CastsShadow = false;

    /// <summary>Seconds that a particle lives at the most.</summary>
    public float LongestLife => Lifetime.To * LifetimeFactor;

    /// <summary>Emitting.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Something is still to be seen, or to come.</summary>
    public bool IsAlive => IsPlaying || _count > 0;

    /// <summary>Setting it removes the last ones, or adds new ones.</summary>
    public int Count
    {
        get => _count;
        set
        {
            Emit(value - _count);
            _count = Math.Min(_count, value);
        }
    }

    /// <summary>All there are, to be read and changed.</summary>
    public Span<Particle> Particles => _particles.AsSpan(0, _count);

    public override Bounds Bounds
    {
        get
        {
            var place = Bounds.At(Transform.Position, Vector3.Zero);
            return _count == 0 ? place : IsInWorld ? _bounds : _bounds.Transformed(Transform.ToWorld);
        }
    }

    /// <summary>After all that moves things in a frame, so that particles keep to their emitters.</summary>
    public override int Priority => int.MaxValue;

    /// <summary>Begins a new round; the particles of earlier ones stay. The systems below this one play too.</summary>
    public void Play() => All(static system => system.Begin());

    /// <summary>Lets nothing new appear.</summary>
    public void Stop() => All(static system => system.IsPlaying = false);

    /// <summary>Removes all particles.</summary>
    public void Clear() => All(static system => system._count = 0);

    protected override void Activated()
    {
        base.Activated();
        _count = 0;
        if (PlaysByItself)
        {
            Begin();
        }
    }

    protected override void LateFrame() => Simulate(Time.Delta * SimulationSpeed);

    internal override void Collect(DrawList list, Camera camera)
    {
        if (_count == 0)
        {
            return;
        }
        var material = SharedMaterial != null ? SharedMaterial : _usual != null ? _usual : _usual = new Material(Shader.Own("Particle"));
        if (_drawn.Length < _count)
        {
            _drawn = new Instance[_particles.Length];
        }
        Draw(camera, CreateInstance(material, material.Shader), material.Shader.Source);
        list.Add(this, Mesh == null ? Mesh.Quad : Mesh, material, _drawn.AsSpan(0, _count));
    }

    private void All(Action<ParticleSystem> change)
    {
        foreach (var system in Owner.GetComponentsInChildren<ParticleSystem>())
        {
            change(system);
        }
    }
}
