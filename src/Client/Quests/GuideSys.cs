namespace Vantor.Sys.Guide;

/// <summary>The tutorial. So far there is none.</summary>
public sealed class GuideSys : Sys_Singleton<GuideSys>
{
    /// <summary>The game introduces itself, and nothing may be closed.</summary>
    public static bool FirstShow { get; set; }
}
