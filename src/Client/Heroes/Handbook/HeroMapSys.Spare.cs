using HeroMsg;

namespace Vantor.Sys.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroMapSys
{
    /// <summary>Asks for the book's next level, where a server doesn't raise it by itself.</summary>
    public void RequestLevelUpgrade() => Send(new MSG_REQUEST_HANDHOOK_LEVEL_UPGRADE());
}
