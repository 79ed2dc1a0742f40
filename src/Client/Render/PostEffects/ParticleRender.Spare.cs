namespace Vantor.Render;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ParticleRender
{
    public ParticleSystem? GetParticleSystem() => m_ParticleSys;
}
