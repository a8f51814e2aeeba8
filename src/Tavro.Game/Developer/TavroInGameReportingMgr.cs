/*
 * Shows the progress of the players on a card in a menu of one page and, on the button or the
 * Select key, writes it to a text file with the device information and the log. The card is one
 * object, filled anew at each opening. Write gathers the progress again and does not copy the
 * card, so the file holds what is true at that moment.
 */
using System.Globalization;
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// A report for whoever looks into a fault: how far the players have come, and what the log has said so far. The game stands still meanwhile.
/// </summary>
public sealed class TavroInGameReportingMgr : TavroMenu
{
    private readonly (string, string, TavroMenuPanel)[] _pages = [("Report", "", new ReportPage())];

    public static TavroInGameReportingMgr? core { get => field.Live(); internal set; }

    protected override Vector2 MostSize => new(900, 620);
    protected override ReadOnlySpan<(string Term, string Icon, TavroMenuPanel Page)> Pages => _pages;

    private sealed class ReportPage : TavroMenuPanel
    {
        private readonly Column _card = Sheet.Card();

        protected override Widget Layout()
        {
            Area.Children.Add(_card);
            return Area;
        }

        public override void Opened()
        {
            Sheet.Fill(_card,
            [
                .. PlayerProgressCollector.Lines().Select(static line => Sheet.Text(line, 21)),
                new Space(), Sheet.Do(player, "Write it down", "Select", Write),
            ]);
            player.gamepadUISelectionMgr.SetActiveItem(null);      // there is nothing to choose from
        }

        public override void Update()
        {
            if (player.baseInput.KeyDown("Select"))
                Write();
        }

        private static void Write()
        {
            // The time goes down to the second and has no colons, which some file systems refuse;
            // the invariant culture keeps digits and calendar the same on every machine.
            string file = DataFolder.File(string.Create(CultureInfo.InvariantCulture, $"reports/{Clock.Now:yyyy-MM-dd HH-mm-ss}.txt"));
            // Without a log to read the last part stays empty, and the rest is written all the
            // same.
            bool isWritten = SafeFile.Write(file,
                string.Join('\n', [.. PlayerProgressCollector.Lines(), "", $"{ZT_MobileDeviceInfo.Read()}", SafeFile.Read(DataFolder.File("log.txt")) ?? ""]));
            TavroMainController.core?.RequestGlobalNotification(
                "gear", isWritten ? Path.GetFileName(file) : "The report could not be written.", TavroAudioResources.ui_finalSelectionCue);
        }
    }
}
