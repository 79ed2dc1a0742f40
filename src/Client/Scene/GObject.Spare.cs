using Vantor.Data.Game;

namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public partial class GObject
{
    /// <summary>The type and id of the building or hero that this object shows; null if not set.</summary>
    public GData? Data;
}
