namespace GameUtils;

/// <summary>A class with a single instance, which is created at first use.</summary>
public interface ISingleton
{
    /// <summary>Called once, after the instance has been created.</summary>
    void OnSingletonInit();
}
