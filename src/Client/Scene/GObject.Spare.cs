using Vantor.Data.Game;

namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public partial class GObject
{
    public GData? Data;
}
