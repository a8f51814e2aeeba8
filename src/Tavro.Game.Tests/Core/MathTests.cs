/*
 * Checks how numbers, times, dates and marked-up text are written and read back. xUnit makes a new
 * instance for each case, so each has its own game with the data opened, and the language or clock
 * that one test sets goes away with that game.
 */
using Tavro.Content;
using Tavro.Testing;

namespace Tavro.Game.Tests.Core;

public sealed class MathTests : IDisposable
{
    private readonly TestGame _game = new(Controls.Table);

    public MathTests() => GameData.Open(_game.Loop);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Digits behind a decimal point keep the whole number ungrouped, and a minus sign does not
    /// count as a digit.
    /// </summary>
    [Theory]
    [InlineData("99", "99")]
    [InlineData("1000", "1,000")]
    [InlineData("1234567", "1,234,567")]
    [InlineData("-123456", "-123,456")]
    [InlineData("12345.5", "12345.5")]
    public void Digits_are_grouped(string number, string grouped) => Assert.Equal(grouped, TavroMath.PrettifyNumbers(number));

    [Fact]
    public void Numbers_are_written_as_the_language_does()
    {
        Assert.Equal(("0.3", "3.6", "12"), (TavroMath.Decimal(0.3f), TavroMath.Decimal(3.6000001f), TavroMath.Decimal(12)));
        // In German the signs change places: a point groups the digits and a comma starts the
        // decimals.
        _game.Loop.Terms.Use("de");
        Assert.Equal(("5.000", "0,3"), (TavroMath.PrettifyNumbers("5000"), TavroMath.Decimal(0.3f)));
    }

    [Fact]
    public void Times_and_dates_become_text()
    {
        // 11, 12 and 111 take "th" although they end in 1 or 2.
        Assert.Equal(["1st", "2nd", "11th", "12th", "21st", "23rd", "111th"], new[] { 1, 2, 11, 12, 21, 23, 111 }.Select(TavroMath.GetDayWithSuffixFormat));
        // 3725 seconds are 1 hour, 2 minutes and 5 seconds; from an hour on the seconds are
        // dropped.
        Assert.Equal(["00m : 59s", "01h : 02m"], new[] { 59f, 3725 }.Select(time => TavroMath.GetSmartElapsedWithTimeFormat(time, twoDigit: true)));
        Assert.Equal("01D : 01h : 00m", TavroMath.GetSmartElapsedWithTimeFormat(90_000, twoDigit: false));
        Assert.Equal(("MCMXCIV", ""), (TavroMath.GetRomanFromNumber(1994), TavroMath.GetRomanFromNumber(0)));
        Assert.Equal("<color=red>Hi</color>\n", TavroMath.ConvertTextCode("%_C_1Hi%_C%_BR"));
    }

    [Fact]
    public void A_stamp_tells_how_long_ago_and_ids_never_repeat()
    {
        string stamp = TavroMath.GetEncodedCurrentTime();
        Assert.Equal("2024:3:7:9:5:0", stamp);
        _game.Loop.Clock.Now = _game.Loop.Clock.Now.AddDays(1);
        Assert.Equal(86_400, TavroMath.GetTotalSecondsFromEncryptedDate(stamp));
        // An impossible day or a missing field gives null, not an exception.
        Assert.All(["", "no date", "2024:2:31:0:0:0", "1:2:3"], text => Assert.Null(TavroMath.DecodeTime(text)));
        Assert.Equal(20_000, Enumerable.Range(0, 20_000).Select(_ => TavroMath.GetUniqueRandomPrefix()).Distinct().Count());
    }
}
