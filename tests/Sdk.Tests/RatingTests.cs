namespace Vantor.SDK.Tests;

/// <summary>
/// Tests how the SDK asks the player to rate the game. The app configuration sets the mode. Standard asks whether the player likes the game, and then
/// leads to the store or to feedback. Minimized only leads to the store.
/// </summary>
public sealed class RatingTests : IDisposable
{
    private readonly SignedInPlayer _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Rating_without_an_app_configuration_is_an_error()
    {
        const string noAppConfiguration = "310105";
        Assert.Equal(noAppConfiguration, Request(mode: null).Error.Code);
    }

    [Fact]
    public void Player_is_asked_as_the_mode_says()
    {
        const VantorAppRatingMode unknown = (VantorAppRatingMode)5;
        Assert.Equal((VantorError.NoneError, null, null), Request(VantorAppRatingMode.Disable));
        Assert.NotNull(Request(VantorAppRatingMode.Minimized).Minimized);
        Assert.NotNull(Request(VantorAppRatingMode.Standard).Standard);
        Assert.NotNull(Request(unknown).Standard);
    }

    [Fact]
    public void Store_has_a_page_on_the_publishers_website()
    {
        var store = _player.Device.Finish(() => new VantorAppRating(VantorAppRatingMode.Standard).GetDistributorAppStore()).Store!;
        Assert.StartsWith(_player.Servers.Accounts.Settings["PagesServer"], store.WebURL);
    }

    [Fact]
    public void Feedback_reaches_the_publisher()
    {
        const string suggestion = "1"; // the kind of feedback
        var rating = Request(VantorAppRatingMode.Standard).Standard!;
        Assert.True(_player.Device.Finish(() => rating.Feedback(score: 2, suggestion, content: "more & bigger = better; 更多")).IsNone);
        Assert.Contains("\"Number\": 2", _player.ReadSaved("opinions")); // the score
    }

    private (VantorError Error, VantorStandardAppRating? Standard, VantorMinimizedAppRating? Minimized) Request(VantorAppRatingMode? mode) =>
        _player.Device.Finish(new VantorAppRating(mode).RequestReview);
}
