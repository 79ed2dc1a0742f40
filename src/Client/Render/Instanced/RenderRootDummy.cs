namespace Vantor.Game.RenderInstantiate;

/// <summary>Moves a copy of a model (<see cref="RenderRoot"/>) together with this component's scene object.</summary>
public sealed partial class RenderRootDummy : Component
{
    /// <summary>The nodes of the copy, by the scene objects that move them.</summary>
    private readonly Dictionary<Transform, TransformComponent> m_transMap = [];

    /// <summary>Versions of the transforms at the last update. A version changes with each movement.</summary>
    private readonly Dictionary<Transform, int> _lastVersions = [];

    /// <summary>The copy that moves with the scene objects; null if there is none.</summary>
    public RenderRoot? renderRoot { get; private set; }

    public void Init(RenderRoot copy)
    {
        renderRoot = copy;
        RegisterTransformMonitor(Transform, copy.trans);
    }

    /// <summary>Lets a scene object move a node of the copy.</summary>
    public void RegisterTransformMonitor(Transform watched, TransformComponent driven) => m_transMap.TryAdd(watched, driven);

    protected override void FixedStep()
    {
        foreach (var (watched, driven) in m_transMap)
        {
            if (watched != null && _lastVersions.GetValueOrDefault(watched, -1) != watched.Version)
            {
                driven.SetPositionAndRotationAndScale(watched.Position, watched.Rotation, watched.WorldScale);
                _lastVersions[watched] = watched.Version;
            }
        }
    }

    protected override void Destroyed()
    {
        renderRoot?.DestroySelf();
        renderRoot = null;
    }
}
