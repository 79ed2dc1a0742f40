/*
 * On creation, adds a motionless particle system to its own object and places the particles row by
 * row along that object's forward and right axes.
 */
namespace Vantor.Render;

/// <summary>For performance tests: fills a square with copies of an object's mesh.</summary>
public sealed class ParticleSystemRender : Component
{
    public SceneObject? source;
    public int generateMaxCount = 3000;

    /// <summary>Distance between two copies.</summary>
    public float blockSize = 3;

    public ParticleSystem? m_ParticleSys { get; private set; }

    protected override void Created()
    {
        var renderer = source == null ? null : source.GetComponent<MeshRenderer>();
        if (renderer == null || renderer.Mesh == null || renderer.SharedMaterial == null)
        {
            // m_ParticleSys stays null then.
            return;
        }
        m_ParticleSys = MotionlessParticles.Add(Owner, generateMaxCount, renderer.Mesh, renderer.SharedMaterial);
        // Rounded down: 3000 particles give 54 columns, so the last of 56 rows is only partly
        // filled.
        var columns = (int)MathF.Sqrt(generateMaxCount);
        var particles = m_ParticleSys.Particles;
        for (var i = 0; i < particles.Length; i++)
        {
            // The integer division gives the row: with 54 columns, particle 55 is in row 1, column
            // 1.
            particles[i].Position = Transform.Position + (Transform.Forward * (i / columns * blockSize)) + (Transform.Right * (i % columns * blockSize));
            particles[i].Turn = Vector3.Zero;
            particles[i].Size = Vector3.One;
        }
        m_ParticleSys.Simulate(0);
    }
}
