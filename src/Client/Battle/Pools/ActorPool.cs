namespace Vantor.Battle.Pools;

/// <summary>Models of one kind.</summary>
public sealed class ActorPool : IDisposable
{
    public void Dispose()
    {
    }
}
