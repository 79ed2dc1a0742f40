namespace GameUtils;

public interface ISingleton
{
    /// <summary>Called once, after the instance has been created.</summary>
    void OnSingletonInit();
}
