/*
 * Shows a panel with a long recycling list and measures its frames at three scrolling speeds.
 * Measure opens the panel, lets it settle, reports each speed and closes the panel again. Each
 * report runs the same 600 frames twice and prints only the second round. A frame consists of a
 * platform turn and the drawing of the interface, both inside the timed span.
 */
using System.Diagnostics;
using Vantor.ABManager;
using Vantor.Engine;
using Vantor.UI;
using Vantor.UI.Base;
using Vantor.UI.Compents;
using Vantor.UI.Mgr;

namespace Vantor.Benchmarks;

/// <summary>A recycling list of 10,000 rows, each with an item, two texts and a background, thrown by a finger.</summary>
internal sealed class LongList : UIBase_Panel
{
    private const int _rows = 10_000;
    private const int _frames = 600;
    private const double _frame = 1.0 / 60;

    /// <summary>
    /// Built once in advance, so that showing a row allocates no new string that would count
    /// towards the frame's memory.
    /// </summary>
    private static readonly string[] _places = [.. Enumerable.Range(1, _rows).Select(static i => $"{i} of 10,000")];

    /// <summary>
    /// Assigned in OnCreate, so it can only be used once the panel has been created.
    /// </summary>
    private ScrollView _view = null!;

    public override AssetInfo GetSkinAssetInfo() => new("ui_gallery.vantor_ab", "LongList.prefab");

    public override void OnCreate()
    {
        _view = Controls.Get<ScrollView>("SV_Long");
        var list = Controls.Get<InfiniteScrollView2>("Content");
        // Subscribed before Init, so that rows shown during Init get their text too.
        list._OnItemShow += static (cell, index) => cell.GetComponent<ControlIndex>()!.Get<Label>("Text_Place").Text = _places[index];
        list.Init(_rows, AssetBundleLoader.GetInstance().SyncLoadAsset<SceneObject>("ui_gallery.vantor_ab", "GalleryRow.prefab")!);
    }

    /// <summary>Main-thread time a frame, its drawing commands included, and the memory that a frame allocates.</summary>
    public static void Measure(Headless platform, Camera view, InterfaceSurface card)
    {
        var list = UIMgr.instance.OpenPanel<LongList>();
        // At 60 frames a second, these are two seconds of game time, which aren't measured.
        for (var i = 0; i < 120; i++)
        {
            Turn();
        }
        Report("a standing list of 10,000 rows", 0);
        // 2400 units a second are 40 a frame, and 12,000 are 200 a frame.
        Report("scrolling, a row in every second frame", 2400);
        Report("thrown, several rows a frame", 12_000);
        list.Close(true);

        void Report(string what, float speed)
        {
            var times = new double[_frames];
            Run(speed, times); // the first round fills caches
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            // Overwrites the times of the first round; as the array is reused, it adds nothing to
            // the counted bytes.
            Run(speed, times);
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            Array.Sort(times);
            // After sorting, index 300 holds the median and index 570 the time that about one
            // frame in twenty exceeds.
            Console.WriteLine($"{what,-40} {times[_frames / 2],7:0.000} ms {times[_frames * 95 / 100],7:0.000} ms {bytes / _frames,7} bytes a frame");
        }

        void Run(float speed, double[] times)
        {
            // Each round begins at the same place, so both rounds cover the same rows.
            list._view.Content!.AnchoredPosition = default;
            for (var i = 0; i < _frames; i++)
            {
                // Set anew before each frame, so that any slowing down by the view doesn't add up
                // over the round.
                list._view.Velocity = new Vector2(0, speed);
                var start = Stopwatch.GetTimestamp();
                Turn();
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
        }

        void Turn()
        {
            platform.Turn(_frame);
            InterfaceRenderer.Draw(view, card);
        }
    }
}
