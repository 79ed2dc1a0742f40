using Vantor.Data.Game;

namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public partial class GObject
{
    /// <summary>What the object represents in the game; null if this isn't set.</summary>
    public GData? Data;
}
