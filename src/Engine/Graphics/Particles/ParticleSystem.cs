namespace Vantor.Engine;

/// <summary>
/// Many small, short-lived objects, such as sparks or smoke. By default, the system starts whenever it is activated. The scale of its object applies to
/// everything, including speeds.
/// </summary>
[ForContent]
public sealed partial class ParticleSystem : Renderer
{
    private static Material? _defaultMaterial;

    /// <summary>Whether the system starts when it is activated.</summary>
    public bool PlaysByItself = true;

    /// <summary>Seconds before the first particle.</summary>
    public float Delay;

    /// <summary>Seconds for which one round creates particles. If <see cref="Loops"/> is true, another round follows.</summary>
    public float Duration = 5;
    public bool Loops = true;

    /// <summary>Number of particles created per second.</summary>
    public float Rate = 10;

    /// <summary>Number of particles created at once at the start of each round.</summary>
    public int Burst;

    public int MaxCount = 500;

    public EmitterShape Emitter;
    public Vector3 EmitterSize = Vector3.One;

    /// <summary>Largest angle between a particle's direction and the emitter's upward axis, in degrees. 180 allows all directions.</summary>
    public float Spread = 15;

    /// <summary>Whether particles fly away from the emitter's middle, instead of upwards.</summary>
    public bool FliesOutwards;

    /// <summary>Whether particles are independent of the emitter once they have left it. Otherwise they move with it.</summary>
    public bool IsInWorld = true;

    /// <summary>Element of the interface, such as a list, outside of which the particles are invisible. Null shows them everywhere.</summary>
    public RectTransform? VisibleArea;

    // Each particle gets a random value from each range of the type Between.

    /// <summary>Seconds for which a particle exists.</summary>
    public Between Lifetime = 1;

    /// <summary>Initial speed in units per second.</summary>
    public Between Speed = 1;

    /// <summary>Size in units.</summary>
    public Between Size = 0.2f;

    /// <summary>Initial rotation in degrees.</summary>
    public Between Turn;

    /// <summary>Speed of rotation in degrees per second.</summary>
    public Between Spin;

    /// <summary>Acceleration in units per second squared, in world space.</summary>
    public Vector3 Force;

    /// <summary>How strongly particles are slowed down. With 1, they lose 63 % of their speed per second; with 3, 95 %.</summary>
    public float Drag;

    /// <summary>Each particle starts with a random one of these colours.</summary>
    public Color[] Colors = [Color.White];

    /// <summary>Factors for a particle's colour, evenly spread over its life.</summary>
    public Color[] ColorsOverLife = [Color.White];

    /// <summary>Factors for a particle's size, evenly spread over its life.</summary>
    public float[] SizesOverLife = [1];

    public ParticleShape Shape;
    public ParticleFacing Facing;

    /// <summary>Factors for the width and the height of particles.</summary>
    public Vector2 Proportions = Vector2.One;

    /// <summary>With <see cref="ParticleFacing.Way"/>, a particle is stretched by the distance that it moves in this many seconds.</summary>
    public float Stretch;

    /// <summary>How much a particle adds its light to what lies behind it, instead of covering it. 0 only covers; 1 only adds light.</summary>
    public float Glow;

    /// <summary>Mesh of each particle; null for pictures. A mesh needs a material with a shader for meshes, such as "Lit".</summary>
    public Mesh? Mesh;

    /// <summary>Factor for the speed of the whole effect; 0 freezes it.</summary>
    public float SimulationSpeed = 1;

    /// <summary>Factor for the lifetimes of particles that are created from now on.</summary>
    public float LifetimeFactor = 1;

    /// <summary>The particles. Only the first <see cref="_count"/> are in use.</summary>
    private Particle[] _particles = [];

    /// <summary>The particles' data for the graphics card.</summary>
    private Instance[] _copies = [];

    /// <summary>The name and the values that <see cref="SetValues"/> has set.</summary>
    private PropertyId _valueName;
    private float[] _values = [];
    private int _count;

    /// <summary>The box that contains all particles: in the world, or relative to the object if <see cref="IsInWorld"/> is false.</summary>
    private Bounds _bounds;

    public ParticleSystem() => CastsShadow = false;

    /// <summary>Maximum lifetime of a new particle, in seconds.</summary>
    public float MaxLifetime => Lifetime.To * LifetimeFactor;

    /// <summary>Whether the system is creating particles.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Whether there are any particles left, or more to come.</summary>
    public bool IsAlive => IsPlaying || _count > 0;

    /// <summary>Number of particles. Setting it creates new ones, or removes the last ones.</summary>
    public int Count
    {
        get => _count;
        set
        {
            Emit(value - _count);
            _count = Math.Min(_count, value);
        }
    }

    /// <summary>All current particles, which can be read and changed.</summary>
    public Span<Particle> Particles => _particles.AsSpan(0, _count);

    public override Bounds Bounds
    {
        get
        {
            if (_count == 0)
            {
                return Bounds.At(Transform.Position, Vector3.Zero);
            }
            return IsInWorld ? _bounds : _bounds.Transformed(Transform.ToWorld);
        }
    }

    /// <summary>Runs after everything that moves objects in a frame, so that particles start at the right place.</summary>
    public override int Priority => int.MaxValue;

    /// <summary>
    /// Sets a shader value for each particle, in the order of <see cref="Particles"/>. Has no effect if the material's shader
    /// doesn't declare the value as <c>perCopy</c>, or if there are more particles than values.
    /// </summary>
    public void SetValues(PropertyId name, float[] values) => (_valueName, _values) = (name, values);

    /// <summary>Starts this system and all systems below it from the beginning, with their delays. Existing particles stay.</summary>
    public void Play() => ForAll(static system => system.Begin());

    /// <summary>Stops creating particles in this system and all systems below it. Existing particles stay.</summary>
    public void Stop() => ForAll(static system => system.IsPlaying = false);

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
        if (_defaultMaterial == null)
        {
            _defaultMaterial = new Material(Shader.GetBuiltIn("Particle"));
        }
        var material = SharedMaterial != null ? SharedMaterial : _defaultMaterial;
        if (_copies.Length < _count)
        {
            _copies = new Instance[_particles.Length];
        }
        FillCopies(camera, template: CreateInstance(material, material.Shader), material.Shader.Source);
        list.Add(this, Mesh == null ? Mesh.Quad : Mesh, material, _copies.AsSpan(0, _count));
    }

    /// <summary>Changes this system and all systems on objects below it.</summary>
    private void ForAll(Action<ParticleSystem> change)
    {
        foreach (var system in Owner.GetComponentsInChildren<ParticleSystem>())
        {
            change(system);
        }
    }
}
