namespace Vantor;

public static class ObjectExtension
{
    /// <summary>Goes at the end of the frame; a scene object takes its children along.</summary>
    public static void DestroySelf<T>(this T selfObj) where T : EngineObject => EngineObject.Destroy(selfObj);

    /// <summary>The same, harmless for an object that isn't there any more.</summary>
    public static T? DestroySelfGracefully<T>(this T? selfObj) where T : EngineObject
    {
        if (selfObj != null)
        {
            selfObj.DestroySelf();
        }
        return selfObj;
    }
}
