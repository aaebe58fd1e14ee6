global using kwb.PowerupSystems;
