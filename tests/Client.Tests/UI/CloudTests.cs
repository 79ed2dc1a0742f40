using Vantor.UI;

namespace Vantor.Tests.UI;

/// <summary>Tests the clouds that cover the screen while a battle is prepared. SearchCloudIn closes the clouds, and SearchCloudOut opens them.</summary>
public sealed class CloudTests
{
    [Fact]
    public void Clouds_stay_closed_for_a_second_before_opening()
    {
        using var stage = new Stage();
        var clouds = CloudPlayer.GetInstance();
        var calls = new List<string>();

        clouds.SearchCloudIn();
        clouds.SearchCloudIn(() => calls.Add("ignored")); // the clouds are already closing
        clouds.CloudOverEvent += () => calls.Add("closed");
        stage.Pass(0.2);
        clouds.SearchCloudOut();
        stage.Pass(0.9);
        Assert.Equal((CloudStatus.InOver, false), (clouds.Status, Stage.Panels.GetBlocksRaycasts())); // despite its name, false means that clicks are blocked
        clouds.CloudOverEvent += () => calls.Add("late"); // called at once, because the clouds are closed
        Assert.Equal(["closed", "late"], calls);

        stage.Pass(1);
        Assert.Equal((CloudStatus.Out, true), (clouds.Status, Stage.Panels.GetBlocksRaycasts()));
    }

    /// <param name="pause">Seconds between removing the clouds and closing them again.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Clouds_can_close_again_after_being_removed(double pause)
    {
        using var stage = new Stage();
        var clouds = CloudPlayer.GetInstance();
        var calls = new List<string>();

        clouds.SearchCloudIn(() => calls.Add("first"));
        stage.Pass(0.5);
        clouds.RemoveSearchCloud();
        Assert.True(Stage.Panels.GetBlocksRaycasts());
        stage.Pass(pause);
        calls.Clear(); // after a pause, this contains "first": removed clouds still report that they have closed
        clouds.SearchCloudIn(() => calls.Add("second"));
        stage.Pass(0.7);
        Assert.Empty(calls);

        stage.Pass(0.5);
        Assert.Equal(["second"], calls);
        Assert.Equal((CloudStatus.InOver, false), (clouds.Status, Stage.Panels.GetBlocksRaycasts())); // despite its name, false means that clicks are blocked
    }

    [Fact]
    public void Removed_clouds_still_report_that_they_have_closed()
    {
        using var stage = new Stage();
        var clouds = CloudPlayer.GetInstance();
        var calls = new List<string>();

        clouds.SearchCloudIn(() => calls.Add("closed"));
        stage.Pass(0.5);
        clouds.RemoveSearchCloud();
        stage.Pass(0.6);
        Assert.Equal(["closed"], calls);
        Assert.Equal((CloudStatus.InOver, true), (clouds.Status, Stage.Panels.GetBlocksRaycasts())); // despite its name, true means that clicks are allowed

        Stage.Panels.SetBlocksRaycasts(false); // despite the name, false blocks all clicks
        stage.Pass(1);
        Assert.False(Stage.Panels.GetBlocksRaycasts());
        Stage.Panels.SetBlocksRaycasts(true);
        clouds.SearchCloudIn(() => calls.Add("closed again"));
        stage.Pass(1.1);
        Assert.Equal(["closed", "closed again"], calls);
    }
}
