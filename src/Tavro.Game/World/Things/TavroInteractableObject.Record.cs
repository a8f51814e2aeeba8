using System.Globalization;

namespace Tavro.Game;

/// <summary>What a thing keeps in the save, and how it lives through the days.</summary>
public abstract partial class TavroInteractableObject
{
    public TavroSavePlayer.IslandInteractableObjectSaveData? interactableObjectSaveData { get; private set; }

    /// <summary>The game that is played: there are things only in one.</summary>
    protected static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    internal void Attach(TavroSavePlayer.IslandInteractableObjectSaveData record)
    {
        interactableObjectSaveData = record;
        record.interactableObject = this;
        Restore(record.param.Split(':'));
        TavroWorldNews.ThingCame.Raise(this);
    }

    public virtual bool HasTimers => false;
    public virtual void WriteTimers() { }

    // ---- what only its kind has to remember: fields between colons, which Param writes and Restore reads

    /// <summary>How a field says so.</summary>
    protected const string Yes = "2", No = "1";

    public virtual string Param => "";

    /// <summary>Becomes what its record says.</summary>
    protected virtual void Restore(string[] parameters) { }

    /// <summary>Writes Param into the record; called whenever it has changed.</summary>
    protected void SaveParam() => TavroUserData.GetSelectedPlayerData()?.Islands.UpdateIslandInteractableObjectParams(this);

    /// <summary>A field that an older or a damaged record may lack.</summary>
    protected static string Field(string[] parameters, int index) => index < parameters.Length ? parameters[index] : "";

    protected static int Number(string[] parameters, int index, int missing = 0) =>
        int.TryParse(Field(parameters, index), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : missing;

    // ---- days

    /// <summary>Days until it has something to give, from the moment it is made.</summary>
    public virtual float InitialPayout => 0;

    /// <summary>Lives through all the days since it was last looked after.</summary>
    public void CatchUp()
    {
        var record = interactableObjectSaveData!;
        if (record.state == TGC.IslandObjectState.Destroyed)
            return;
        bool isRaining = Save.currentWeather == TGC.Weather.Rainy;
        for (; record.lastModifiedDay < Save.currentDay; record.lastModifiedDay++)
            PassDay(isRaining);
        DaysPassed(isRaining);
    }

    /// <summary>One of those days.</summary>
    protected virtual void PassDay(bool isRaining) { }

    /// <summary>All of them are over: it shows what has become of it.</summary>
    protected virtual void DaysPassed(bool isRaining) { }
}
