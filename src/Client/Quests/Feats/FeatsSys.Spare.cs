using AccountMsg;

namespace Vantor.Sys.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class FeatsSys
{
    public ST_FEATS_DATA? GetFeatsData() => FeatsData;
}
