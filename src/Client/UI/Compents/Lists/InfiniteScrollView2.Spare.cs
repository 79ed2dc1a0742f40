namespace Vantor.UI.Compents;

/// <content>Ready for use, called by nothing yet.</content>
public partial class InfiniteScrollView2
{
    public int GetItemCount() => ViewCount;
}
