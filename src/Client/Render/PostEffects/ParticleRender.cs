namespace Vantor.Render;

/// <summary>Draws copies of a mesh as motionless particles, which the caller places one by one.</summary>
public sealed class ParticleRender
{
    private int _count;
    private ParticleSystem? m_ParticleSys;
    private Particle[] m_ObjectParticles = [];

    /// <summary>Number of particles in <see cref="m_ObjectParticles"/>; -1 if there are no changes to show.</summary>
    private int _aliveCount = -1;

    /// <summary>Creates the particles. Always returns true.</summary>
    public bool Init(SceneObject target, int count, Mesh targetMesh, Material targetMaterial)
    {
        _count = count;
        m_ParticleSys = MotionlessParticles.Add(target, count, targetMesh, targetMaterial, size: 0.5f, lifetime: 10_000_000);
        m_ParticleSys.IsInWorld = false; // the particles move with the object
        return true;
    }

    public ParticleSystem? GetParticleSystem() => m_ParticleSys;

    /// <summary>Changes a particle, visible after <see cref="ApplyTransforms"/>. Returns false if there is no particle with this index.</summary>
    public bool SetParticleData(int index, Vector3 position, Vector3 rotation, Vector3 sizeFactor, Color color)
    {
        if (index < 0 || index >= _count || m_ParticleSys == null)
        {
            return false;
        }
        if (m_ObjectParticles.Length < _count)
        {
            m_ObjectParticles = new Particle[_count];
        }
        if (_aliveCount < 0)
        {
            m_ParticleSys.Particles.CopyTo(m_ObjectParticles);
            _aliveCount = m_ParticleSys.Count;
        }
        ref var particle = ref m_ObjectParticles[index];
        particle.Position = position;
        particle.Turn = rotation;
        particle.Size = sizeFactor;
        particle.Color = color;
        return true;
    }

    /// <summary>Shows the changes that were made with <see cref="SetParticleData"/>.</summary>
    public void ApplyTransforms()
    {
        if (m_ParticleSys != null && _aliveCount >= 0)
        {
            m_ObjectParticles.AsSpan(0, _aliveCount).CopyTo(m_ParticleSys.Particles);
            m_ParticleSys.Simulate(0);
            _aliveCount = -1;
        }
    }
}
