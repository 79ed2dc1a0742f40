namespace Vantor;

/// <summary>Extension methods that destroy an engine object.</summary>
public static class ObjectExtension
{
    /// <summary>Destroys the object at the end of the frame, and the children of a scene object with it.</summary>
    public static void DestroySelf<T>(this T selfObj) where T : EngineObject => EngineObject.Destroy(selfObj);

    /// <summary>Destroys the object at the end of the frame. Does nothing if it is null or already destroyed.</summary>
    public static T? DestroySelfGracefully<T>(this T? selfObj) where T : EngineObject
    {
        if (selfObj != null)
        {
            selfObj.DestroySelf();
        }
        return selfObj;
    }
}
