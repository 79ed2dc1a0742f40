using Vantor.Data.Game;

namespace Vantor.Game;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class GObject
{
    /// <summary>The type and id of the building or hero that this object shows; null if not set.</summary>
    public GData? Data;
}
