namespace GameUtils;

public interface ISingleton
{
    /// <summary>Called once the object is made.</summary>
    void OnSingletonInit();
}
