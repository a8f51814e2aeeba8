namespace Tavro.Game;

/// <summary>What a thing keeps in the save, and how it lives through the days.</summary>
public abstract partial class TavroInteractableObject
{
    public TavroSavePlayer.IslandInteractableObjectSaveData? interactableObjectSaveData { get; private set; }

    public virtual string Param => "";
    public virtual bool HasTimers => false;
    public virtual void WriteTimers() { }

    /// <summary>It has its record: it takes up what that says.</summary>
    protected virtual void Restore(string[] parameters) { }

    internal void Attach(TavroSavePlayer.IslandInteractableObjectSaveData record)
    {
        interactableObjectSaveData = record;
        record.interactableObject = this;
        Restore(record.param.Split(':'));
        TavroWorldNews.ThingCame.Raise(this);
    }

    protected void SaveParam() => TavroUserData.GetSelectedPlayerData()?.Islands.UpdateIslandInteractableObjectParams(this);

    /// <summary>A field of the record that an older or a damaged one may lack.</summary>
    protected static string Field(string[] parameters, int index) => index < parameters.Length ? parameters[index] : "";

    // ---- days

    /// <summary>Days until it has something to give, from the moment it is made.</summary>
    public virtual float InitialPayout => 0;

    /// <summary>Lives through all the days since it was last looked after.</summary>
    public void CatchUp()
    {
        var (record, save) = (interactableObjectSaveData!, TavroUserData.GetSelectedPlayerData()!);
        if (record.state == TGC.IslandObjectState.Destroyed)
            return;
        bool isRaining = save.currentWeather == TGC.Weather.Rainy;
        for (; record.lastModifiedDay < save.currentDay; record.lastModifiedDay++)
            PassDay(isRaining);
        DaysPassed(isRaining);
    }

    protected virtual void PassDay(bool isRaining) { }
    protected virtual void DaysPassed(bool isRaining) { }
}
